import { type RefObject } from 'react';
import { type TextInput } from 'react-native';

/**
 * Follows a syllable that is being put together, as when Chinese is typed in pinyin. Returns whether one is in the
 * making; `onEnd` gets the whole text once it is done. A phone tells of none: most of its keyboards hold such texts back
 * by themselves.
 */
export function useComposition(
  _field: RefObject<TextInput | null>,
  _onEnd: (text: string) => void,
): RefObject<boolean> {
  return never;
}

const never = { current: false };
