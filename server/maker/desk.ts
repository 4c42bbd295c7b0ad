import { newestRelease } from '../api/releases';
import { yuan } from '../partners/earnings';
import { piecesOf } from '../partners/stock';
import {
  accountDeletions,
  deviceOrders,
  feedback,
  members,
  orders,
  siteusers,
  versions,
  withdrawals,
} from '../records';
import { answerOrder, answerWithdrawal } from './partners';

/** What a member has written to the maker. */
export interface Letter {
  /** China time. */
  created: string;
  /** Mobile number. */
  from: string;
  /** What it is, in the maker's words. */
  about: string;
  text: string;
  /** Keys of stored pictures. */
  pictures: string[];
  /** What the maker can do about it: buttons, each with the bench's call behind it. */
  answers?: { text: string; call: string; body: object }[];
}

export interface MakerDesk {
  /** Latest first. */
  letters(): Letter[];
  /** Makes a new release of the app, and returns its version. */
  publish(summary: string): string;
  /** Sends what a partner has ordered, or cancels the order. */
  answerOrder(id: number, isAccepted: boolean): void;
  /** Pays a partner, or refuses to. */
  answerWithdrawal(id: number, isAccepted: boolean): void;
}

const LETTERS = 20;

const numberOf = (siteuserId: number) => siteusers.byId(siteuserId)?.data.mobile ?? '';

const mobileOf = (memberUuid: string) => numberOf(members.get(memberUuid)!.data.siteuser_id);

const lineOf = (...parts: string[]) => parts.filter(Boolean).join(' · ');

const decisions = (call: string, id: number, [yes, no]: [string, string]) => [
  { text: yes, call, body: { id, accept: true } },
  { text: no, call, body: { id, accept: false } },
];

/** The maker's side of what the app's users read and write. */
export const makerDesk: MakerDesk = {
  letters: () =>
    [
      ...feedback.all().map(({ created, data: { mobile, content, images } }) => ({
        created,
        from: mobile,
        about: '意见反馈',
        text: content,
        pictures: images,
      })),
      ...accountDeletions.all().map(({ created, data: { siteuser_id, remark } }) => ({
        created,
        from: numberOf(siteuser_id),
        about: '注销申请',
        text: remark,
        pictures: [],
      })),
      ...orders
        .all(({ data }) => data.bank_remark !== '')
        .map(({ created, data: { order_id, money, state, bank_remark, bank_images }, hidden }) => ({
          created,
          from: mobileOf(hidden.member_uuid),
          about: '银行转账',
          text: lineOf(yuan(money), order_id, bank_remark),
          pictures: bank_images.map(({ value }) => value),
          answers:
            state === 'topay'
              ? [{ text: '确认收款', call: 'payments/accept-voucher', body: { order: order_id } }]
              : [],
        })),
      ...deviceOrders
        .all(({ data }) => data.state === 'intention')
        .map((order) => ({
          created: order.created,
          from: mobileOf(order.data.member_uuid),
          about: '设备订单',
          text: lineOf(`× ${piecesOf(order)}`, order.data.code, order.data.remark),
          pictures: [],
          answers: decisions('partners/orders', order.id, ['发货', '取消订单']),
        })),
      ...withdrawals
        .all(({ data }) => data.state === 'todo')
        .map(({ id, created, data: { amount, remark, member_uuid } }) => ({
          created,
          from: mobileOf(member_uuid),
          about: '提现申请',
          text: lineOf(yuan(amount), remark),
          pictures: [],
          answers: decisions('partners/withdrawals', id, ['打款', '驳回']),
        })),
    ]
      .sort((one, other) => (one.created < other.created ? 1 : -1))
      .slice(0, LETTERS),

  publish(summary) {
    const { data } = newestRelease()!;
    const code = data.code.replace(/\d+$/, (last) => String(Number(last) + 1));
    versions.create({ ...data, code, order: data.order + 1, summary });
    return code;
  },

  answerOrder,
  answerWithdrawal,
};
