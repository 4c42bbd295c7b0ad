import { bench } from './bench';
import { type AppStateApi, type AppStateName } from './types';

/** The bench's home key decides; with the app alone in the window, whether the window is seen. */
let current: AppStateName = 'active';
const listeners = new Set<(state: AppStateName) => void>();

function change(next: AppStateName): void {
  if (next === current) return;
  current = next;
  for (const listener of [...listeners]) listener(next);
}

bench.on('app-state', ({ value }) => change(value));
document.addEventListener('visibilitychange', () => {
  if (!bench.phone()) change(document.visibilityState === 'visible' ? 'active' : 'background');
});

export const appState: AppStateApi = {
  current: () => current,
  onChange(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
