import { chinaTime, type DeviceData, type DeviceEvent, recordedStatus } from '#/records';

import { type PageContext } from './context';
import { type SocketTask } from './socket';

/** What an event tells of the device itself, as the device's record holds it. */
export function reportedChanges({ type, data }: DeviceEvent): Partial<DeviceData> | undefined {
  if (type === 'deviceOffLine') return { _lastAlive: chinaTime(), _isAlive: false };
  if (type !== 'deviceStatusUpdate') return undefined;
  return { ...recordedStatus(data ?? {}), _isAlive: true };
}

const PAGE_ENDS = ['onHide', 'onUnload', 'beforeDestroy'];

interface Options {
  /**
   * Nobody can say what happened before the line was open. Unless told otherwise, the page hears of a change then, and
   * loads anew.
   */
  onOpen?: () => unknown;
  onError?: (error: unknown) => unknown;
}

/**
 * What the user's devices report, for as long as the page is in use. Returns a function that subscribes: call it on every
 * show. It unsubscribes by itself when the page hides; a page under another one goes on hearing.
 */
export function deviceEvents<S>(
  context: PageContext<S>,
  onEvent: (event: DeviceEvent) => unknown,
  { onOpen = () => onEvent({ type: 'deviceMemberUpdate' }), onError }: Options = {},
): () => void {
  let task: SocketTask | undefined;
  let isWatching = false;

  function close(): void {
    task?.close();
    task = undefined;
  }

  return () => {
    // The connection keeps few listeners, and drops the oldest: the page in front must be among them.
    close();
    task = context.app.connectSocket();
    task.onMessage<{ result?: DeviceEvent } | null>(({ data }) => data?.result && onEvent(data.result));
    task.onOpen(onOpen);
    if (onError) task.onError(onError);
    if (isWatching) return;
    isWatching = true;
    context.store.subscribeAction({ enter: ({ type }) => PAGE_ENDS.includes(type) && close() });
  };
}
