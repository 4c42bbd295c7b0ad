import { bench } from './bench';
import { type OrientationApi } from './types';

const isTurned = (value: 'portrait' | 'landscape') =>
  window.innerWidth > window.innerHeight === (value === 'landscape');

let endWaiting = () => {};

/** The bench turns its phone at once; the window's new size tells when the turn has arrived here. */
function waitForTurn(value: 'portrait' | 'landscape'): Promise<void> {
  return new Promise((resolve) => {
    const check = () => isTurned(value) && endWaiting();
    endWaiting = () => {
      window.removeEventListener('resize', check);
      resolve();
    };
    window.addEventListener('resize', check);
    check();
  });
}

export const orientation: OrientationApi = {
  async lock(value) {
    // A newer lock overrules the one before, which then has nothing left to wait for.
    endWaiting();
    if (bench.phone()) {
      bench.tell({ type: 'orientation', value });
      if (value !== 'default') await waitForTurn(value);
    } else if (value !== 'default' && !isTurned(value)) {
      throw new Error('This window can’t be turned.');
    }
  },
};
