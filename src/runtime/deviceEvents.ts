import { type DeviceEvent } from '#/records';

import { type PageContext } from './context';
import { type SocketTask } from './socket';

const PAGE_ENDS = ['onHide', 'onUnload', 'beforeDestroy'];

/**
 * What the user's devices report, for as long as the page is in use. The answer opens the page's share in the
 * connection: call it on every show. It closes by itself when the page hides; a page under another one goes on hearing.
 */
export function deviceEvents<S>(
  context: PageContext<S>,
  onEvent: (event: DeviceEvent) => unknown,
): () => void {
  let task: SocketTask | undefined;
  let isWatching = false;

  function close(): void {
    task?.close();
    task = undefined;
  }

  return () => {
    if (task) return;
    task = context.app.connectSocket();
    task.onMessage<{ result?: DeviceEvent } | null>(({ data }) => data?.result && onEvent(data.result));
    if (isWatching) return;
    isWatching = true;
    context.store.subscribeAction({ enter: ({ type }) => PAGE_ENDS.includes(type) && close() });
  };
}
