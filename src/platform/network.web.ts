import { bench } from './bench';
import { type NetworkApi, type NetworkType } from './types';

const current = (): NetworkType => (navigator.onLine ? (bench.phone()?.network ?? 'wifi') : 'none');

export const network: NetworkApi = {
  isConnected: async () => current() !== 'none',
  type: async () => current(),
  onChange(listener) {
    let known = current();
    const compare = () => {
      if (known === current()) return;
      known = current();
      listener(known);
    };
    const stop = bench.on('state', compare);
    window.addEventListener('online', compare);
    window.addEventListener('offline', compare);
    return () => {
      stop();
      window.removeEventListener('online', compare);
      window.removeEventListener('offline', compare);
    };
  },
};
