import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flexGrow: 1 },
    panel: { flexGrow: 1, width: pm(269), alignSelf: 'center', paddingTop: pm(44) },
    title: { color: colors.text, fontSize: pm(22), lineHeight: pm(30), fontWeight: 'bold' },
    subtitle: { marginTop: pm(6), color: colors.caption, fontSize: pm(12), lineHeight: pm(17) },

    tabs: { flexDirection: 'row', gap: pm(26), marginTop: pm(40), marginBottom: pm(12) },
    tab: { height: pm(32) },
    tabText: { color: colors.caption, fontSize: pm(14), lineHeight: pm(22) },
    tabTextActive: { color: colors.text, fontWeight: 'bold' },
    tabBar: {
      width: pm(20),
      height: pm(3),
      marginTop: pm(4),
      alignSelf: 'center',
      borderRadius: pm(2),
      backgroundColor: '#FFD142',
    },

    submit: { marginTop: pm(40), alignSelf: 'center' },
    submitReady: { backgroundColor: '#FFD142' },

    bottom: {
      flexGrow: 1,
      justifyContent: 'flex-end',
      alignItems: 'center',
      paddingTop: pm(30),
      paddingBottom: pm(18),
    },
    caption: { flexDirection: 'row', alignItems: 'center', gap: pm(10) },
    captionLine: { width: pm(36), height: 1, backgroundColor: '#E8E8E8' },
    captionText: { color: colors.caption, fontSize: pm(11) },
    otherWays: { flexDirection: 'row', gap: pm(30), marginTop: pm(16), marginBottom: pm(36) },
    otherWay: { width: pm(31), height: pm(31) },
    agreement: { flexDirection: 'row', alignItems: 'center' },
    box: { padding: pm(7) },
    boxPicture: { width: pm(13), height: pm(13) },
    agreementText: { color: colors.secondary, fontSize: pm(11) },
    link: { color: colors.text, textDecorationLine: 'underline' },

    bindingHead: { flexDirection: 'row', alignItems: 'center', marginBottom: pm(30) },
    bindingTitle: { flex: 1, color: colors.text, fontSize: pm(20), fontWeight: 'bold' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
