import { element } from '#/platform/element';

import { type InboxEntry } from '../index';
import { card } from './controls';
import { notice, tried } from './server';

export function inboxCard() {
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
        title: '复制验证码',
        textContent: code,
        onclick: tried(async () => {
          await navigator.clipboard.writeText(code);
          notice('验证码已复制');
        }),
      }),
    ]);
  return {
    card: card('短信验证码', [list]),
    show(entries: InboxEntry[]) {
      list.replaceChildren(...entries.map(drawEntry));
      if (!entries.length) {
        list.append(
          element('li', { className: 'hint', textContent: '在应用里点“获取验证码”，短信会出现在这里' }),
        );
      }
    },
  };
}
