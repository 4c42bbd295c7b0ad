import { element } from '#/platform/element';

import { appsCard } from './appsCard';
import { cameraCard } from './cameraCard';
import { feederCard } from './feederCard';
import { inboxCard } from './inboxCard';
import { makerCard } from './makerCard';
import { networkCard } from './networkCard';
import { permissionCard } from './permissionCard';
import { drawKeys, type Phone } from './phone';
import { pushCard } from './pushCard';

/** Everything around the phone that a hand can reach. A card's `show` brings it in line with the phone. */
export function createPanel(place: HTMLElement, phone: Phone) {
  const inbox = inboxCard();
  const network = networkCard(phone);
  const apps = appsCard(phone);
  const permissions = permissionCard(phone);
  const camera = cameraCard(phone);
  const feeder = feederCard();
  const maker = makerCard();
  place.append(
    drawKeys(phone.press),
    element('div', { className: 'column' }, [
      inbox.card,
      network.card,
      camera.card,
      apps.card,
      permissions.card,
    ]),
    element('div', { className: 'column' }, [feeder.card, pushCard(phone), maker.card]),
  );

  const showPhone = () => [network, apps, permissions, camera].forEach(({ show }) => show());
  // The app signs in and decides about permissions in its own window.
  const showStored = () => {
    inbox.showAccount();
    permissions.show();
  };
  window.addEventListener('storage', showStored);
  showStored();
  showPhone();

  return { showPhone, showInbox: inbox.show, showFeeders: feeder.show, showLetters: maker.show };
}
