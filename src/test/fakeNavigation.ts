import { act } from '@testing-library/react';

import { type NavigationHandle } from '#/runtime/navigation';

type Listen = NavigationHandle['addListener'];

/** A screen's navigation without a navigator; `focus` and `blur` tell the screen what a navigator would. */
export function fakeNavigation() {
  const listeners = new Set<Parameters<Listen>>();
  let isFocused = true;
  const tell = (event: string) =>
    act(async () => {
      for (const [name, listener] of [...listeners]) if (name === event) listener({ preventDefault() {} });
    });
  return {
    dispatch: jest.fn(),
    goBack: jest.fn(),
    canGoBack: () => true,
    isFocused: () => isFocused,
    addListener(...entry: Parameters<Listen>) {
      listeners.add(entry);
      return () => {
        listeners.delete(entry);
      };
    },
    focus() {
      isFocused = true;
      return tell('focus');
    },
    blur() {
      isFocused = false;
      return tell('blur');
    },
  } satisfies NavigationHandle & { focus(): Promise<unknown>; blur(): Promise<unknown> };
}
