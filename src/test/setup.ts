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

// What the app logs while its modules load would stand above every test's result.
const log = jest.spyOn(console, 'log').mockImplementation(() => {});
beforeAll(() => log.mockRestore());

afterEach(() => {
  cleanup();
  localStorage.clear();
});
