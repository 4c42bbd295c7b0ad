import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { type TextInput } from 'react-native';

export function useComposition(
  field: RefObject<TextInput | null>,
  onEnd: (text: string) => void,
): RefObject<boolean> {
  const isComposing = useRef(false);
  const latest = useRef(onEnd);
  useLayoutEffect(() => {
    latest.current = onEnd;
  });

  useEffect(() => {
    const node = field.current as unknown as HTMLInputElement;
    const begin = () => {
      isComposing.current = true;
    };
    const end = () => {
      if (!isComposing.current) return;
      isComposing.current = false;
      latest.current(node.value);
    };
    // A tap on a button leaves the field its focus, so a phone's keyboard goes on putting its word together.
    const endByTap = ({ target }: Event) => {
      if (target !== node) end();
    };
    // Its Enter comes within a word, too, and the field would ignore it. One that only picks a syllable has the code 229.
    const endByEnter = (event: KeyboardEvent) => {
      if (!event.isComposing || event.keyCode !== 13) return;
      end();
      Object.defineProperty(event, 'isComposing', { value: false });
    };
    node.addEventListener('compositionupdate', begin);
    node.addEventListener('compositionend', end);
    node.addEventListener('keydown', endByEnter);
    window.addEventListener('pointerup', endByTap, true);
    return () => {
      node.removeEventListener('compositionupdate', begin);
      node.removeEventListener('compositionend', end);
      node.removeEventListener('keydown', endByEnter);
      window.removeEventListener('pointerup', endByTap, true);
    };
  }, [field]);

  return isComposing;
}
