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

/**
 * What the user's devices report, for as long as the page is in use. Returns a function that
 * subscribes: call it on every show. It unsubscribes by itself when the page hides; a page under another one goes on
 * hearing.
 */
export function deviceEvents<S>(
  context: PageContext<S>,
  onEvent: (event: DeviceEvent) => unknown,
  onError?: (error: unknown) => unknown,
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
    // Nobody can say what happened before the line was open, so the page loads anew, as after any change.
    task.onOpen(() => onEvent({ type: 'deviceMemberUpdate' }));
    if (onError) task.onError(onError);
    if (isWatching) return;
    isWatching = true;
    context.store.subscribeAction({ enter: ({ type }) => PAGE_ENDS.includes(type) && close() });
  };
}
