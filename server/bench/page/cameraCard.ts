/*
 * Offers one form whose button holds up the typed code or takes the held one away, with the
 * feeders' ids as suggestions.
 */
import { element } from '#/platform/element';

import { card } from './controls';
import { type Phone } from './phone';
import { tried } from './server';
import { t } from './texts';

/** What is held before the phone's camera. */
export function cameraCard(phone: Phone) {
  const suggestions = element('datalist', { id: 'codes' });
  const code = element('input', { placeholder: t('二维码的内容'), ariaLabel: t('二维码的内容') });
  // An input's `list` property is read-only, so the link to the suggestions has to be an
  // attribute.
  code.setAttribute('list', suggestions.id);
  const hold = element('button');
  return {
    card: card('镜头前', [
      element(
        'form',
        {
          onsubmit(event) {
            // The browser would otherwise load the page anew on submit.
            event.preventDefault();
            void tried(() => phone.hold(phone.held() ? '' : code.value.trim()))();
          },
        },
        [code, suggestions, hold],
      ),
    ]),
    show() {
      const held = phone.held();
      // Written only while something is held, so a refresh doesn't wipe out what is being typed.
      if (held) code.value = held;
      code.disabled = Boolean(held);
      hold.textContent = t(held ? '拿开二维码' : '举起二维码');
      suggestions.replaceChildren(
        ...phone.around().feeders.map(({ deviceId }) => element('option', { value: deviceId })),
      );
    },
  };
}
