/*
 * Builds the elements that lie over the app's screen: a sheet with its buttons, and a
 * notification. Clicks are reported through callbacks; the caller puts the elements in place,
 * decides what a click means and takes them away.
 */
import { type Notification } from '#/platform/bench.protocol';
import { element } from '#/platform/element';

import { icon } from './icons';
import { type Sheet, type SheetButton } from './sheets';
import { t } from './texts';

export function drawSheet(
  { title, text, detail, page, buttons }: Sheet,
  choose: (button: SheetButton) => void,
  dismiss: () => void,
): HTMLElement {
  const details = element('p', { className: 'detail' });
  // `detail` may be a text or a promise of one. The sheet is there at once, and its words are
  // filled in when they arrive.
  void Promise.resolve(detail).then((words = '') => (details.textContent = words));
  const sheet = element('div', { className: page ? 'sheet browser' : 'sheet', ariaLabel: title || text }, [
    title && element('h2', { textContent: title }),
    text && element('p', { textContent: text }),
    detail && details,
    page && element('iframe', { src: page, title: page }),
    element(
      'footer',
      {},
      buttons.map((button) =>
        element('button', {
          type: 'button',
          className: button.isMain ? 'main' : '',
          textContent: button.text,
          onclick: () => choose(button),
        }),
      ),
    ),
  ]);
  sheet.role = 'dialog';
  // Lets a script focus the sheet without making it a tab stop. Escape is heard only while the
  // focus is in the sheet, and not while it is inside the `page` frame, whose keys stay there.
  sheet.tabIndex = -1;
  sheet.ariaModal = 'true';
  sheet.onkeydown = ({ key }) => {
    if (key === 'Escape') dismiss();
  };
  return sheet;
}

export const drawNotification = (
  { title, content }: Notification,
  touch: (action: 'open' | 'clear') => void,
): HTMLElement =>
  element('div', { className: 'notification', role: 'alert' }, [
    element('button', { type: 'button', onclick: () => touch('open') }, [
      element('strong', { textContent: title }),
      element('span', { textContent: content }),
    ]),
    element('button', { type: 'button', ariaLabel: t('清除通知'), onclick: () => touch('clear') }, [
      icon('close'),
    ]),
  ]);
