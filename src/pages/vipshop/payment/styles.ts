import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1 },
    content: { paddingHorizontal: pm(10), paddingVertical: pm(12), gap: pm(12) },
    order: { alignItems: 'center', paddingVertical: pm(14), gap: pm(8) },
    left: { flexDirection: 'row', gap: pm(6) },
    caption: { color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) },
    money: { color: colors.text, fontSize: pm(28), fontWeight: 'bold', lineHeight: pm(38) },
    card: {
      paddingHorizontal: pm(14),
      paddingVertical: pm(12),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    heading: { color: colors.text, fontSize: pm(13), fontWeight: '600', lineHeight: pm(20) },
    method: { flexDirection: 'row', alignItems: 'center', height: pm(46), gap: pm(10) },
    icon: { width: pm(24), height: pm(24), borderRadius: pm(12) },
    name: { flex: 1, color: colors.text, fontSize: pm(13) },
    mark: { width: pm(18), height: pm(18) },
    account: { flexDirection: 'row', marginTop: pm(8) },
    accountValue: { flex: 1, color: colors.text, fontSize: pm(12), lineHeight: pm(18) },
    divider: { height: 1, marginVertical: pm(10), backgroundColor: colors.hairline },
    remark: { height: pm(32), fontSize: pm(13) },
    voucher: { marginVertical: pm(10), color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) },
    upload: {
      position: 'absolute',
      bottom: pm(5),
      left: 0,
      right: 0,
      color: colors.secondary,
      fontSize: pm(10),
      lineHeight: pm(14),
      textAlign: 'center',
    },
    bar: { alignItems: 'center', paddingVertical: pm(10), backgroundColor: colors.card },
  });

export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
