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
      isComposing.current = false;
      latest.current(node.value);
    };
    node.addEventListener('compositionstart', begin);
    node.addEventListener('compositionend', end);
    return () => {
      node.removeEventListener('compositionstart', begin);
      node.removeEventListener('compositionend', end);
    };
  }, [field]);

  return isComposing;
}
