/*
 * Holds the styles of the withdrawal page and derives from them, together with the page's actions,
 * the type that its parts take. Because that type is computed, a style or action renamed here or
 * in the actions reaches the parts through the type checker.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * Sizes go through pm, except the one-unit line under the amount, the flex shares and the weights.
 * The content is 300 wide, and the card's padding of 14 on both sides leaves 272 for what stands
 * in it. A column has a share of 2; pool raises that to 3 when it is listed after column, so
 * beside one plain column it takes three fifths of the row.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { width: pm(300), alignSelf: 'center', gap: pm(10), paddingVertical: pm(10) },
    card: { padding: pm(14), borderRadius: pm(10), backgroundColor: colors.card },
    columns: { flexDirection: 'row' },
    column: { flex: 2, justifyContent: 'space-between', alignItems: 'center', gap: pm(6) },
    // Room for millions.
    pool: { flex: 3 },
    label: { color: colors.secondary, fontSize: pm(10), textAlign: 'center' },
    value: { color: colors.text, fontSize: pm(13), fontWeight: 'bold', textAlign: 'center' },
    entries: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      marginTop: pm(8),
      paddingTop: pm(8),
      gap: pm(2),
    },
    arrow: { width: pm(12), height: pm(12) },
    title: { color: colors.text, fontSize: pm(14) },
    amount: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(6),
      marginTop: pm(10),
      borderBottomWidth: 1,
      borderBottomColor: colors.hairline,
    },
    currency: { color: colors.text, fontSize: pm(22), fontWeight: 'bold' },
    amountInput: { flex: 1, height: pm(48), color: colors.text, fontSize: pm(26), fontWeight: 'bold' },
    remark: { flexDirection: 'row', alignItems: 'center', gap: pm(12), paddingTop: pm(6) },
    remarkInput: { flex: 1, height: pm(40), color: colors.text, fontSize: pm(13), textAlign: 'right' },
    buttons: { flexDirection: 'row', gap: pm(12), marginTop: pm(10) },
    button: { flex: 1 },
    history: { flex: 1, backgroundColor: colors.card },
    preview: { color: colors.caption, fontSize: pm(11), lineHeight: pm(17), textAlign: 'center' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
