import { type RefObject } from 'react';
import { type View } from 'react-native';

const listeners = new Set<() => void>();

/** Said by every pressable when a finger comes down on it. */
export const tellPress = () => listeners.forEach((listener) => listener());

/** Tells, before anything else acts on it, that a finger or the mouse went down elsewhere: on a phone, on a pressable. */
export function onTouchOutside(_view: RefObject<View | null>, listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
