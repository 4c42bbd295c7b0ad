/*
 * Checks who is asked about a press of back, and in what order, for Escape and the browser's
 * history. Each listener notes its name in `asked`; `stops` unsubscribes them after each test,
 * because the list of listeners outlives it.
 */
import { act, fireEvent } from '@testing-library/react';

import { backKey } from './backKey';

const escape = (init: KeyboardEventInit = {}) => fireEvent.keyDown(document.body, { key: 'Escape', ...init });

const back = () =>
  act(async () => {
    // Going back finishes later, so the wait for its event is set up first.
    const arrived = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }));
    history.back();
    await arrived;
  });

let asked: string[];
let stops: (() => void)[];
const listen = (name: string, takes = false) => {
  stops.push(
    backKey.onPress(() => {
      asked.push(name);
      return takes;
    }),
  );
};

beforeEach(() => {
  asked = [];
  stops = [];
});
afterEach(() => stops.forEach((stop) => stop()));

test('the latest listener is asked first, and one that takes the press ends it', () => {
  listen('navigation', true);
  listen('page', true);
  listen('sheet');
  escape();
  expect(asked).toEqual(['sheet', 'page']);
  // With "page" gone, the press passes "sheet" and ends at "navigation".
  stops[1]!();
  escape();
  expect(asked).toEqual(['sheet', 'page', 'sheet', 'navigation']);
});

test('the browser’s back button asks the same listeners, time after time without a click between', async () => {
  listen('navigation', true);
  // This one click fills the reserve of history entries that both presses use.
  fireEvent.click(document.body);
  history.replaceState(history.state, '', '/page');
  await back();
  await back();
  expect(asked).toEqual(['navigation', 'navigation']);
  // The older entries were made before this address, so it has to be put back after each press.
  expect(location.pathname).toBe('/page');
});

test('Escape that ends an input of pinyin does not go back', () => {
  listen('navigation', true);
  escape({ isComposing: true });
  expect(asked).toEqual([]);
});
