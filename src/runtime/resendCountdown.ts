import { type PageContext } from './context';
import { type SharedPage } from './store';

/** Part of the state of every page that sends codes. */
export interface ResendState {
  /** Seconds until another code can be sent. */
  timeout: number;
  /** A code was sent, and the seconds run. */
  sending: boolean;
}

const SECONDS = 60;
export const resendState: ResendState = { timeout: SECONDS, sending: false };

/** Returns the function that starts the countdown: call it once a code was sent. The seconds stand still while the page is hidden. */
export function resendCountdown<S extends ResendState>(context: PageContext<S>): () => void {
  const page: SharedPage<ResendState> = context;
  let endsAt = 0;
  let timer: ReturnType<typeof setInterval> | undefined;
  let pausedAt: number | undefined;
  let isWatching = false;

  function tick(): void {
    // From the clock: timers of a hidden browser tab are slow.
    const seconds = Math.round((endsAt - Date.now()) / 1000);
    if (seconds <= 0) clearInterval(timer);
    page.store.patch(seconds > 0 ? { timeout: seconds, sending: true } : resendState);
  }

  function run(): void {
    clearInterval(timer);
    timer = setInterval(tick, 1000);
  }

  function follow({ type }: { type: string }): void {
    if (type === 'onHide') {
      clearInterval(timer);
      pausedAt ??= Date.now();
    }
    if (type === 'onShow' && pausedAt) {
      endsAt += Date.now() - pausedAt;
      pausedAt = undefined;
      if (context.store.state.sending) run();
    }
  }

  return () => {
    endsAt = Date.now() + SECONDS * 1000;
    tick();
    run();
    if (isWatching) return;
    isWatching = true;
    context.store.subscribeAction({ enter: follow });
  };
}
