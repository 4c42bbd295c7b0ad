/*
 * Turns a question of the app into the sheet that is shown over the phone's screen. The entry is
 * sheetOf, which picks a drawing by the question's kind; the drawing returns texts and buttons and
 * leaves showing them to its caller. The work of a choice waits in the button's answer, whose
 * result goes back to the app. Payment sheets also call the server while they are drawn, to
 * describe the order.
 */
import { type Ask, type SheetKind, type Sheets } from '#/platform/bench.protocol';
import { decide, permissionGroups } from '#/platform/permissionGroups';
import { translateLine } from '#/records/serverLine';

import { type WechatUser } from '../../api/wechatUsers';
import { call } from './server';
import { t } from './texts';

export interface SheetButton {
  text: string;
  isMain?: boolean;
  /** What the app is answered; nothing for a refusal. Rejects when it can't be done, and the sheet stays. */
  answer?: () => unknown;
}

/** What stands over the phone's screen while the user is asked. */
export interface Sheet {
  /** The app that asks, or the system. */
  title: string;
  text: string;
  /**
   * A promise lets the sheet stand before its detail has arrived.
   */
  detail?: string | Promise<string>;
  /** A page shown in the sheet. */
  page?: string;
  buttons: SheetButton[];
}

const done = () => true;
const close = (): SheetButton => ({ text: t('关闭'), isMain: true, answer: done });

/**
 * Indexed by the scene of a WeChat share: scene 1 gives the second text, and a scene outside 0 to
 * 2 falls back to the first.
 */
const places = ['发送给朋友', '分享到朋友圈', '添加到收藏'];
/**
 * The keys keep their colon because the protocol of a URL includes it.
 */
const schemes: Record<string, string> = { 'tel:': '拨号', 'mailto:': '写邮件', 'sms:': '发短信' };

/**
 * The order is looked up as soon as the sheet is drawn. A failed lookup becomes the detail text
 * instead of a rejection, so the buttons still stand. Paying sends the same order again and
 * answers true only once the server has accepted it.
 */
const pay = (app: string, order: unknown): Sheet => ({
  title: t(app),
  text: t('确认支付这笔订单？'),
  detail: call<{ text: string }>('payments/look', { order }).then(
    ({ text }) => translateLine(text, t),
    (error: Error) => t(error.message),
  ),
  buttons: [
    { text: t('取消') },
    { text: t('确认支付'), isMain: true, answer: () => call('payments', { order }).then(done) },
  ],
});

/** A web page opens over the app, any other address in the app that serves it. */
function opened({ url }: { url: string }): Sheet {
  // The page's own address is the base, so a relative url opens as a web page. For "tel:123" the
  // protocol is "tel:" and the pathname "123", which become the title for dialling and the number
  // below it.
  const { protocol, pathname } = new URL(url, location.href);
  if (/^(https?|blob):$/.test(protocol)) return { title: url, text: '', page: url, buttons: [close()] };
  return { title: t(schemes[protocol] ?? '打开其他应用'), text: decodeURI(pathname), buttons: [close()] };
}

/**
 * Each drawing takes a different question, so the table types them as never and sheetOf casts;
 * kind and question must therefore come from the same Ask.
 */
const drawings: { [Kind in SheetKind]: (question: never, user: WechatUser) => Sheet } = {
  permission: ({ group }: Sheets['permission']['question']) => ({
    title: '',
    text: t(permissionGroups[group].question),
    buttons: [
      { text: t('允许'), isMain: true, answer: () => decide(group, true) },
      { text: t('拒绝'), answer: () => decide(group, false) },
    ],
  }),
  share: ({ message, url }: { message: string; url?: string }) => ({
    title: t('分享'),
    text: message,
    detail: url,
    buttons: [
      {
        text: t('复制'),
        isMain: true,
        // Filtering drops a missing url, so the message is copied without a trailing space.
        answer: () => navigator.clipboard.writeText([message, url].filter(Boolean).join(' ')).then(done),
      },
      { text: t('取消') },
    ],
  }),
  open: opened,
  browser: opened,
  'wechat-authorize': (_question, { nickname, openid }) => ({
    title: t('微信'),
    text: t('Drowsel 申请获取你的昵称和头像'),
    detail: nickname,
    buttons: [
      { text: t('拒绝') },
      { text: t('允许'), isMain: true, answer: () => call(`wechat-users/${openid}/consent`) },
    ],
  }),
  'wechat-share': ({ title, url, scene }: { title: string; url: string; scene: number }) => ({
    title: t('微信'),
    text: `${t(places[scene] ?? places[0]!)}${t('：')}${title}`,
    detail: url,
    buttons: [{ text: t('取消') }, { text: t('发送'), isMain: true, answer: done }],
  }),
  'wechat-chat': () => ({ title: t('微信'), text: t('客服会话已在微信中打开'), buttons: [close()] }),
  'wechat-pay': ({ order }: { order: unknown }) => pay('微信支付', order),
  'alipay-pay': ({ order }: { order: unknown }) => pay('支付宝', order),
};

export const sheetOf = ({ kind, question }: Ask, user: WechatUser): Sheet =>
  drawings[kind](question as never, user);
