import { confirmButton } from './alertButtons';
import { backKey } from './backKey';
import { element } from './element';
import { type AlertApi, type AlertButton } from './types';

/** Drawn like the phone's own dialog, in the browser's top layer: over every modal of the app. */
const style = `
  .system-alert { box-sizing: border-box; width: min(312px, 100vw - 48px); max-height: 80vh; padding: 0; border: 0;
    border-radius: 20px; background: #fff; color: #181818; outline: 0; box-shadow: 0 12px 40px #0003;
    font: 16px/1.5 system-ui, 'Noto Sans CJK SC', 'PingFang SC', sans-serif; }
  .system-alert::backdrop { background: #0008; }
  .system-alert > div { padding: 22px 24px 12px; }
  .system-alert h2 { margin: 0 0 10px; font-size: 18px; font-weight: 600; }
  .system-alert p { margin: 0 0 18px; color: #444; white-space: pre-wrap; overflow-wrap: anywhere; }
  .system-alert footer { display: flex; justify-content: flex-end; flex-wrap: wrap; gap: 4px; margin: 0 -12px; }
  .system-alert button { min-width: 56px; min-height: 44px; padding: 0 12px; border: 0; border-radius: 22px;
    background: none; color: #1666c5; font: inherit; font-weight: 600; cursor: pointer; }
  .system-alert button:hover { background: #1666c514; }
  .system-alert button:focus-visible { outline: 2px solid #1666c5; outline-offset: -2px; }
`;

export const alert: AlertApi = {
  show(title, message, buttons = [confirmButton], { cancelable, onDismiss } = {}) {
    const dialog = element('dialog', { className: 'system-alert' });
    dialog.setAttribute('role', 'alertdialog');
    dialog.setAttribute('aria-label', title || message);

    const close = (then?: () => void) => {
      if (!dialog.isConnected) return;
      stopListening();
      dialog.close();
      dialog.remove();
      then?.();
    };
    const dismiss = () => {
      if (cancelable) close(onDismiss);
      return true;
    };
    const stopListening = backKey.onPress(dismiss);
    const drawButton = ({ text, onPress }: AlertButton) =>
      element('button', { type: 'button', textContent: text, onclick: () => close(onPress) });
    const drawn = buttons.map(drawButton);

    dialog.append(
      element('style', { textContent: style }),
      element('div', {}, [
        title && element('h2', { textContent: title }),
        message && element('p', { textContent: message }),
        element('footer', {}, drawn),
      ]),
    );
    dialog.addEventListener('click', ({ target }) => {
      if (target === dialog) dismiss();
    });
    // The back gesture of a phone's browser comes without a key, and some browsers let nobody stop a second one.
    dialog.addEventListener('cancel', (event) => {
      event.preventDefault();
      dismiss();
    });
    dialog.addEventListener('close', () => close(onDismiss));

    document.body.append(dialog);
    dialog.showModal();
    drawn.at(-1)?.focus();
  },
};
