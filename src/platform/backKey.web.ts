import { bench } from './bench';
import { type BackKeyApi } from './types';

/**
 * The back key of the browser: its own back button, Escape, and the key on the bench's phone. Each press goes first
 * to an open modal (which closes on Escape), then to the listeners, latest first, and at last one page back.
 *
 * Pages are entries of the browser's history, kept by the navigation. A press of the browser's back button has
 * already moved there when it is heard, so the move is undone when somebody takes the press.
 */
const listeners: (() => boolean)[] = [];

const isTaken = () => listeners.toReversed().some((listener) => listener());

/** Number of the app's pages beneath this one; each entry of the history keeps its own, for the time after a reload. */
const depthOf = (state: unknown) => (state as { depth?: number } | null)?.depth ?? 0;
let depth = depthOf(history.state);

const { pushState, replaceState, go } = History.prototype;
history.pushState = (state: object | null, ...place) => {
  depth += 1;
  pushState.call(history, { ...state, depth }, ...place);
};
history.replaceState = (state: object | null, ...place) => {
  replaceState.call(history, { ...state, depth }, ...place);
};

/** Moves that the app asked for itself, by their time: one that found no entry to go to is never heard of again. */
const OWN_MOVE_MS = 1000;
let ownMoves: { time: number; isUndoing: boolean }[] = [];
function move(delta: number | undefined, isUndoing = false): void {
  ownMoves.push({ time: Date.now(), isUndoing });
  go.call(history, delta);
}
history.go = (delta) => move(delta);

function goBack(): void {
  if (depth > 0) move(-1);
  else bench.tell({ type: 'leave' });
}

/** An Escape of our own, by which an open modal hears of the other ways to go back. */
let sent: Event | undefined;
let isDeclined = false;

/** Tells whether anybody took the press. */
function press(): boolean {
  sent = new KeyboardEvent('keyup', { key: 'Escape', bubbles: true });
  isDeclined = false;
  (document.activeElement ?? document.body).dispatchEvent(sent);
  return !isDeclined;
}

/** False while Escape only ends an input of pinyin, or was pressed elsewhere, as in a full-screen video. */
let isPressedHere = false;
window.addEventListener(
  'keydown',
  ({ key, isComposing }) => {
    isPressedHere = key === 'Escape' && !isComposing;
  },
  true,
);
window.addEventListener('keyup', (event) => {
  if (event.key !== 'Escape' || (event !== sent && !isPressedHere) || isTaken()) return;
  if (event === sent) isDeclined = true;
  else goBack();
});

bench.on('back', () => {
  if (!press()) goBack();
});

// Heard before the navigation hears it, which would show the page that the browser moved to.
window.addEventListener(
  'popstate',
  (event) => {
    const from = depth;
    depth = depthOf(event.state);
    ownMoves = ownMoves.filter(({ time }) => Date.now() - time < OWN_MOVE_MS);
    const ownMove = ownMoves.shift();
    if (ownMove?.isUndoing) event.stopImmediatePropagation();
    if (ownMove || depth >= from || !press()) return;
    event.stopImmediatePropagation();
    move(from - depth, true);
  },
  true,
);

export const backKey: BackKeyApi = {
  onPress(listener) {
    listeners.push(listener);
    return () => {
      const position = listeners.lastIndexOf(listener);
      if (position >= 0) listeners.splice(position, 1);
    };
  },
};
