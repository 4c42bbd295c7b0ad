/*
 * Lists the text messages with their codes, each code on a button that copies it, and tells which
 * account to sign in with. `show` rebuilds the list from the entries it is given. The hint about
 * the account depends on what the app has stored, so `showAccount` has to be called again when
 * that changes.
 */
import { MMKV_KEYS_LOGIN } from '#/config/storageKeys';
import { element } from '#/platform/element';
import { syncStore } from '#/platform/syncStore.web';
import { type Installation } from '#/services/stored';

import { type InboxEntry } from '../index';
import { card } from './controls';
import { notice, tried } from './server';
import { t } from './texts';

/** Put in when the page is bundled. */
declare const DEMO_PASSWORD: string;

/**
 * An installation can be stored without a token, so finding one is not enough; with nothing stored
 * the answer is false as well.
 */
function isSignedIn(): boolean {
  const kept = syncStore.getString(MMKV_KEYS_LOGIN.installation);
  return Boolean(kept && (JSON.parse(kept) as Installation).siteuser_token);
}

export function inboxCard() {
  const account = element('p', {
    className: 'hint',
    textContent: t('用 13800000001 登录，密码 ${t1}', DEMO_PASSWORD),
  });
  const list = element('ul', { className: 'inbox' });
  const drawEntry = ({ mobile, code, sent }: InboxEntry) =>
    element('li', {}, [
      element('span', {}, [
        mobile,
        element('time', {
          textContent: new Date(sent).toLocaleTimeString('zh-CN', { timeZone: 'Asia/Shanghai' }),
        }),
      ]),
      element('button', {
        type: 'button',
        title: t('复制验证码'),
        textContent: code,
        onclick: tried(async () => {
          // Awaited, so that the notice comes only once the code is on the clipboard.
          await navigator.clipboard.writeText(code);
          notice('验证码已复制');
        }),
      }),
    ]);
  return {
    card: card('短信验证码', [account, list]),
    showAccount() {
      account.hidden = isSignedIn();
    },
    show(entries: InboxEntry[]) {
      list.replaceChildren(...entries.map(drawEntry));
      if (!entries.length) {
        list.append(
          element('li', { className: 'hint', textContent: t('在应用里点“获取验证码”，短信会出现在这里') }),
        );
      }
    },
  };
}
