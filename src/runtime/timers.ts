import { appState } from '#/platform/appState';
import { chinaDay } from '#/records';

import { type PageContext } from './context';

type FlagOf<S> = {
  [Key in keyof S & string]: S[Key] extends boolean ? `state.${Key}` : never;
}[keyof S & string];

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Asks once more what nobody has answered, if the user still sees the page: a gap in the network is mostly short. */
export async function askAgain<S, T>(context: PageContext<S>, ask: () => Promise<T>): Promise<T | null> {
  await pause(2000);
  return context.isInFront() && appState.current() === 'active' ? ask() : null;
}

/** Timers of a page. They end with it. */
export function pageTimers<S>(context: PageContext<S>) {
  const falling = new Map<string, ReturnType<typeof setTimeout>>();
  const write = (flag: string, value: boolean) => context.store.commit('setState', { [flag]: value });

  return {
    /** Raises a flag that falls by itself. Called again before that, the time begins anew. */
    showFor(flag: FlagOf<S>, ms: number): void {
      clearTimeout(falling.get(flag));
      write(flag, true);
      falling.set(
        flag,
        setTimeout(() => context.isAlive && write(flag, false), ms),
      );
    },

    /**
     * Reports again and again how many periods have passed. The count follows the clock, since a hidden browser tab slows
     * its timers: take values from it rather than adding one each time. Returns the function that ends it.
     */
    every(ms: number, report: (count: number) => unknown): () => void {
      const startedAt = Date.now();
      const timer = setInterval(() => {
        if (context.isAlive) void report(Math.round((Date.now() - startedAt) / ms));
        else clearInterval(timer);
      }, ms);
      return () => clearInterval(timer);
    },
  };
}

const DAY_CHECK_MS = 5000;

/** Calls `begin` whenever a China day has begun: what the page shows of today is then yesterday's. */
export function onNewDay<S>(context: PageContext<S>, begin: () => unknown): void {
  let today = chinaDay();
  pageTimers(context).every(DAY_CHECK_MS, () => {
    if (chinaDay() === today) return;
    today = chinaDay();
    void begin();
  });
}
