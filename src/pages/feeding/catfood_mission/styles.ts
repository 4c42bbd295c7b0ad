import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingBottom: pm(8) },
    length: { color: colors.text, fontSize: pm(30), lineHeight: pm(38), fontWeight: 'bold' },
    lengthUnit: { color: colors.caption, fontSize: pm(13), fontWeight: 'normal' },
    hint: { marginTop: pm(4), marginBottom: pm(14), color: colors.caption, fontSize: pm(11) },

    switchRow: {
      width: pm(300),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: pm(4),
      paddingVertical: pm(14),
    },
    switchText: { color: colors.text, fontSize: pm(14) },

    times: {
      width: pm(300),
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    time: { flex: 1, alignItems: 'center', paddingVertical: pm(14) },
    timeHead: { flexDirection: 'row', alignItems: 'center', gap: pm(6) },
    timeIcon: { width: pm(16), height: pm(16) },
    timeLabel: { color: colors.secondary, fontSize: pm(12) },
    timeValue: { color: colors.text, fontSize: pm(26), lineHeight: pm(36), fontWeight: 'bold' },
    timeDay: { color: colors.caption, fontSize: pm(11) },
    rule: { width: 1, height: pm(50), backgroundColor: colors.hairline },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
