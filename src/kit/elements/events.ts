import { type NavigationProp } from '@react-navigation/native';

/** What the elements report to the page: the first argument of each handler. */
export interface TapEvent<Data = Record<string, unknown>> {
  platformEvent: unknown;
  currentTarget: { dataset: Data };
  target: { dataset: Data };
  /** Only the innermost pressable under the finger acts, with or without this call. */
  stopPropagation(): void;
}

export interface ValueEvent<Value> {
  detail: { value: Value };
}

/** A handler of the page; its promise, when it returns one, settles once the page's action has run. */
export type Handler<Event> = (event: Event) => unknown;

export const valueEvent = <Value>(value: Value): ValueEvent<Value> => ({ detail: { value } });

/** Whether its page has been left: that can still be seen while it slides away, but nothing begins there any more. */
export const isLeft = (navigation: Pick<NavigationProp<object>, 'isFocused'> | undefined): boolean =>
  navigation?.isFocused() === false;
