import { type PhoneSettings } from '../deeds';
import { card, choice } from './controls';
import { type Phone } from './phone';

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
  return { card: card('网络', [network.group]), show: () => network.show(phone.settings().network) };
}
