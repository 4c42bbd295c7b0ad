/*
 * Sets the phone's network, Wi-Fi and Bluetooth, and tells the password of the chosen Wi-Fi. A
 * control hands its change to `phone.set`; that redraws the phone, which leads to `show`, where
 * the settings are read back. The phone's settings are thus what counts, not the state of the
 * controls.
 */
import { element } from '#/platform/element';

import { type PhoneSettings } from '../actions';
import { card, choice, toggle } from './controls';
import { type Phone } from './phone';
import { t } from './texts';

export function networkCard(phone: Phone) {
  const network = choice(
    '网络',
    [
      ['wifi', 'Wi-Fi'],
      ['cellular', '移动网络'],
      ['none', '无网络'],
    ],
    (value: PhoneSettings['network']) => phone.set({ network: value }),
  );
  const wifi = element('select', {
    ariaLabel: 'Wi-Fi',
    onchange: () => phone.set({ ssid: wifi.value }),
  });
  const hint = element('p', { className: 'hint' });
  const bluetooth = toggle('蓝牙', (isOn) => phone.set({ bluetooth: isOn }));

  return {
    card: card('网络与蓝牙', [network.group, wifi, hint, bluetooth.box]),
    show() {
      const settings = phone.settings();
      const { networks } = phone.around();
      network.show(settings.network);
      bluetooth.show(settings.bluetooth);
      wifi.disabled = settings.network !== 'wifi';
      const ssids = phone.ssids();
      // New options would close a list that is open.
      if (ssids.join() !== Array.from(wifi.options, ({ value }) => value).join()) {
        wifi.replaceChildren(...ssids.map((ssid) => element('option', { value: ssid, textContent: ssid })));
      }
      // Comes after the options, since a select can take only a value that one of them has.
      wifi.value = settings.ssid;
      // A name that isn't among `networks` has no password here, and the hint then speaks of a
      // feeder's hotspot.
      const password = networks.find(({ ssid }) => ssid === settings.ssid)?.password;
      hint.textContent =
        password === undefined
          ? t('喂食器的热点：从这里只能连到喂食器')
          : t('这个 Wi-Fi 的密码是 ${t1}', password);
    },
  };
}
