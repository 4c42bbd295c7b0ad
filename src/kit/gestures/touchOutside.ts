import { type RefObject } from 'react';
import { Platform, type View } from 'react-native';

/** Tells, before anything else acts on it, that a finger or the mouse went down elsewhere. Browser only. */
export function onTouchOutside(view: RefObject<View | null>, listener: () => void): () => void {
  if (Platform.OS !== 'web') return () => {};
  const onDown = (event: PointerEvent) => {
    const node = view.current as unknown as Element | null;
    if (node && !node.contains(event.target as Node)) listener();
  };
  window.addEventListener('pointerdown', onDown, true);
  return () => window.removeEventListener('pointerdown', onDown, true);
}
