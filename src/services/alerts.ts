import { alert } from '#/platform/alert';
import { type AlertApi } from '#/platform/types';

import { translateNow } from './translations';

/** The phone's own dialog, in the user's language. */
export const showAlert: AlertApi['show'] = (title, message, buttons = [{ text: '确定' }], options) =>
  alert.show(
    translateNow(title),
    translateNow(message),
    buttons.map((button) => ({ ...button, text: translateNow(button.text) })),
    options,
  );
