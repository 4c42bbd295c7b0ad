import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingVertical: pm(12) },
    remark: { width: pm(200), height: pm(30), color: colors.text, fontSize: pm(13), textAlign: 'right' },
    save: { marginTop: pm(34) },

    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(10),
      minHeight: pm(44),
      paddingVertical: pm(6),
      paddingHorizontal: pm(20),
    },
    rowChosen: { backgroundColor: colors.page },
    rowPicture: { width: pm(32), height: pm(32), borderRadius: pm(16) },
    rowText: { flex: 1, color: colors.text, fontSize: pm(13) },
    tick: { width: pm(18), height: pm(18) },

    pets: { gap: pm(12), paddingHorizontal: pm(20), paddingVertical: pm(10) },
    pet: { minWidth: pm(56), alignItems: 'center' },
    petPicture: { width: pm(48), height: pm(48), borderRadius: pm(24) },
    petName: { maxWidth: pm(100), marginTop: pm(6), color: colors.secondary, fontSize: pm(11) },
    addPet: { padding: pm(12), backgroundColor: colors.page },

    dialog: { width: pm(280), borderRadius: pm(14), overflow: 'hidden', backgroundColor: colors.card },
    dialogTitle: {
      paddingVertical: pm(16),
      color: colors.text,
      fontSize: pm(15),
      fontWeight: 'bold',
      textAlign: 'center',
    },
    dialogList: { flexGrow: 0, maxHeight: pm(264) },
    create: { flexDirection: 'row', justifyContent: 'center', paddingTop: pm(12) },
    createText: { color: colors.caption, fontSize: pm(12) },
    link: { color: '#D79A00', textDecorationLine: 'underline' },
    buttons: { flexDirection: 'row', gap: pm(12), padding: pm(16) },
    button: { flex: 1 },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
