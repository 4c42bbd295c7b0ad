import { createContext, type RefObject } from 'react';

/** The part of a scroll view's content that is in view, as fractions of its length. */
export const ScrollPlace = createContext<RefObject<{ from: number; to: number } | null> | null>(null);
