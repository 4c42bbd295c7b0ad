import { chinaTime, type DeviceData, type DeviceEvent } from '#/records';

import { type PageContext } from './context';
import { type SocketTask } from './socket';

/** Fields of a status event, with what they become in the device's record. */
const statusFields: Record<string, [keyof DeviceData, (value: unknown) => unknown]> = {
  motorStatus: ['motor_status', String],
  plateFoodWeight: ['plate_food_weight', Number],
  remainFoodStatus: ['remain_food_status', String],
  foodSensor: ['food_sensor', String],
  plateStatus: ['plate_status', String],
  privacyMode: ['privacy_state', (value) => (value === 1 ? 'on' : 'off')],
};

/** What an event tells of the device itself, as the device's record holds it. */
export function reportedChanges({ type, data }: DeviceEvent): Partial<DeviceData> | undefined {
  if (type === 'deviceOffLine') return { _lastAlive: chinaTime(), _isAlive: false };
  if (type !== 'deviceStatusUpdate') return undefined;
  const told = Object.entries(statusFields).flatMap(([name, [field, read]]) =>
    data?.[name] === undefined ? [] : [[field, read(data[name])]],
  );
  return { ...(Object.fromEntries(told) as Partial<DeviceData>), _isAlive: true };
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
