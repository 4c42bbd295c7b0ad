/*
 * Builds a form that sends a push notification to the given phone, reading its fields only at the
 * press, so later edits count.
 */
import { element } from '#/platform/element';

import { card } from './controls';
import { type Phone } from './phone';
import { tried } from './server';
import { t } from './texts';

export function pushCard(phone: Phone) {
  const field = (label: string, value: string, isNeeded = true) =>
    element('input', { value: t(value), placeholder: t(label), ariaLabel: t(label), required: isNeeded });
  const title = field('标题', '喂食提醒');
  const content = field('内容', '小橘刚刚吃了一餐');
  const link = field('点开的页面，如 app_kestrino-dcenter', '', false);
  // A blank link is sent as undefined, not as an empty string.
  const send = tried(() =>
    phone.notify({ title: title.value, content: content.value, link: link.value.trim() || undefined }),
  );
  return card('推送通知', [
    element(
      'form',
      {
        onsubmit(event) {
          // Without this the browser would submit the form itself and reload the page.
          event.preventDefault();
          void send();
        },
      },
      [title, content, link, element('button', { textContent: t('发送') })],
    ),
  ]);
}
