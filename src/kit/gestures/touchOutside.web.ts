import { type RefObject } from 'react';
import { type View } from 'react-native';

export function onTouchOutside(view: RefObject<View | null>, listener: () => void): () => void {
  const onDown = (event: PointerEvent) => {
    const node = view.current as unknown as Element | null;
    if (node && !node.contains(event.target as Node)) listener();
  };
  window.addEventListener('pointerdown', onDown, true);
  return () => window.removeEventListener('pointerdown', onDown, true);
}
