/*
 * Turns stored records into the maker's desk: one list of letters drawn from feedback, deletion
 * requests and orders with a bank remark, and a way to publish a version. Reading changes no
 * record, while publishing adds one, copied from the newest release. Both work on the shared
 * record collections.
 */
import { newestRelease } from './api/releases';
import { type MakerDesk } from './bench/maker';
import { accountDeletions, feedback, members, orders, siteusers, versions } from './records';

const LETTERS = 20;

const numberOf = (siteuserId: number) => siteusers.byId(siteuserId)?.data.mobile ?? '';

/** The maker's side of what the app's users read and write. */
export const makerDesk: MakerDesk = {
  // The three sources are merged before sorting and cutting, so the limit holds for the whole
  // list, not for each source.
  letters: () =>
    [
      ...feedback.all().map(({ created, data: { mobile, content, images } }) => ({
        created,
        from: mobile,
        text: content,
        pictures: images,
      })),
      ...accountDeletions.all().map(({ created, data: { siteuser_id, remark } }) => ({
        created,
        from: numberOf(siteuser_id),
        text: `申请注销账号：${remark}`,
        pictures: [],
      })),
      ...orders
        .all(({ data }) => data.bank_remark !== '')
        .map(({ created, data: { order_id, money, state, bank_remark, bank_images }, hidden }) => ({
          created,
          from: numberOf(members.get(hidden.member_uuid)!.data.siteuser_id),
          text: `转账 ¥ ${(money / 100).toFixed(2)}，订单 ${order_id}：${bank_remark}`,
          pictures: bank_images.map(({ value }) => value),
          voucherFor: state === 'topay' ? order_id : undefined,
        })),
    ]
      .sort((one, other) => (one.created < other.created ? 1 : -1))
      .slice(0, LETTERS),

  publish(summary) {
    const { data } = newestRelease()!;
    // The digits at the end count up as one number: 1.2.9 becomes 1.2.10.
    const code = data.code.replace(/\d+$/, (last) => String(Number(last) + 1));
    versions.create({ ...data, code, order: data.order + 1, summary });
    return code;
  },
};
