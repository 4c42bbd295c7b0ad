import { type ReactNode } from 'react';

export interface ActionSheetOptions {
  title?: string;
  options: readonly string[];
  cancelButtonIndex?: number;
}

/** Answers exactly once; mask and back key answer the cancel entry, or -1 without one. */
export function showActionSheetWithOptions(
  { cancelButtonIndex = -1 }: ActionSheetOptions,
  callback: (index: number) => void,
): void {
  callback(cancelButtonIndex);
}

export function ActionSheetProvider({ children }: { children?: ReactNode }) {
  return children;
}
