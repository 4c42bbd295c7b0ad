import { render } from '@testing-library/react';

import { isSecondTap, noteTap } from '#/kit/gestures/secondTap';

import { LongWait } from './LongWait';

it('keeps what comes in its place from a finger that taps once more while it waits', () => {
  const place = { x: 100, y: 700 };
  noteTap({}, { ...place, time: Date.now() - 1500 }, false);
  const isTapMeantForBefore = () => isSecondTap({}, { ...place, time: Date.now() });
  const { unmount } = render(<LongWait />);
  expect(isTapMeantForBefore()).toBe(false);
  unmount();
  expect(isTapMeantForBefore()).toBe(true);
});
