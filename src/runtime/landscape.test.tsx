/*
 * Checks that overlapping pages share one turn of the phone, and that it turns back only after the
 * last has gone.
 */
import { render } from '@testing-library/react';

import { orientation } from '#/platform/orientation';

import { useLandscape } from './landscape';

function Page() {
  useLandscape();
  return null;
}

it('leaves the phone on its side while one such page follows another', () => {
  const lock = jest.spyOn(orientation, 'lock').mockResolvedValue();
  const first = render(<Page />);
  const second = render(<Page />);
  first.unmount();
  // Holders went from 2 to 1, so nothing asks for 'portrait' yet.
  expect(lock.mock.calls).toEqual([['landscape']]);
  second.unmount();
  expect(lock).toHaveBeenLastCalledWith('portrait');
});
