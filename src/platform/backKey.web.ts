import { appState } from './appState';
import { listen, press } from './backKeyListeners';
import { bench } from './bench';
import { type BackKeyApi } from './types';

/** While a press of Escape is being handled. */
let isEscape = false;

/**
 * The back key of the browser: its own back button, Escape, and the key on the bench's phone. Each press goes to the
 * listeners, latest first: the navigation's is the first of them. On the app's first page nobody takes it.
 */
function onKeyDown(event: KeyboardEvent): void {
  // Escape also ends an input of pinyin.
  if (event.key !== 'Escape' || event.isComposing || event.repeat) return;
  isEscape = true;
  if (press()) event.preventDefault();
  else bench.tell({ type: 'leave' });
  isEscape = false;
}
// Fields keep the keys that they hear to themselves, so the window listens first.
window.addEventListener('keydown', onKeyDown, true);

bench.on('back', () => {
  if (!press()) bench.tell({ type: 'leave' });
});

/**
 * The browser's back button only speaks to a page that has entries of its own in the history, and only to entries
 * that were made while the user did something there. So each click fills up a reserve of them, and each press uses
 * one: enough to go back through a whole stack of pages without a click in between.
 */
const RESERVE = 20;
const positionOf = (state: unknown) => (state as { position?: number } | null)?.position ?? 0;
let position = positionOf(history.state);

function fillReserve(size: number): void {
  while (position < size) history.pushState({ position: ++position }, '');
}
// A page that was opened by its address has one beneath it before anything is clicked.
fillReserve(1);
window.addEventListener('click', () => fillReserve(RESERVE), true);

/** The address of the page in front, which an older entry of the reserve doesn't know. */
let address = location.href;
const { replaceState } = History.prototype;
history.replaceState = (...entry) => {
  replaceState.apply(history, entry);
  address = location.href;
};

window.addEventListener('popstate', ({ state }) => {
  const isBack = positionOf(state) < position;
  position = positionOf(state);
  history.replaceState(state, '', address);
  if (!isBack) return;
  const isInFront = appState.current() === 'active';
  if (isInFront && press()) return;
  if (isInFront && bench.phone()) bench.tell({ type: 'leave' });
  else leaveSite();
});

/** To the site before, as a browser's back button leads there. Escape only closes what is open. */
export function leaveSite(): void {
  if (!isEscape) history.go(-position - 1);
}

export const backKey: BackKeyApi = { onPress: listen };
