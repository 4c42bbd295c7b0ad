import { TextDecoder, TextEncoder } from 'node:util';

import { cleanup } from '@testing-library/react';

// jsdom has neither, every browser and the phone have both.
Object.assign(globalThis, { TextDecoder, TextEncoder });

class NoResizeObserver {
  observe() {}
  unobserve() {}
  disconnect() {}
}
globalThis.ResizeObserver ??= NoResizeObserver as unknown as typeof ResizeObserver;

afterEach(() => {
  cleanup();
  localStorage.clear();
});
