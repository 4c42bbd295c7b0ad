import './domTaps';

import { forgetTap, isSecondTap } from './secondTap';

beforeEach(forgetTap);

/** What a finger makes of the page, told in its own time. */
function tell(target: Element, type: string) {
  const event = new MouseEvent(type, { clientX: 100, clientY: 400, bubbles: true, detail: 1 });
  Object.defineProperties(event, { isPrimary: { value: true }, timeStamp: { value: performance.now() } });
  target.dispatchEvent(event);
}

it.each([
  ['behind a button that stays', false],
  ['behind one that went with its tap', true],
])('holds back the second half of a double tap on what lies %s', async (_, goes) => {
  const button = document.body.appendChild(document.createElement('button'));
  if (goes) button.onclick = () => button.remove();
  ['pointerdown', 'click'].forEach((type) => tell(button, type));
  await new Promise((resolve) => setTimeout(resolve));
  expect(isSecondTap({}, { x: 100, y: 400, time: Date.now() + 500 })).toBe(goes);
});
