import { type RefObject } from 'react';
import { type ScrollView } from 'react-native';

import { type Axis } from './domScroll';

export interface Scrolling {
  axis: Axis;
  /** Present while the user may pull the content down to refresh it. */
  onPull?: () => void;
  /** The content stays pulled down. */
  isRefreshing: boolean;
}

/** Adds to a scroll view what the phone's own does by itself: it follows the mouse and can be pulled down. */
export function useScrolling(_view: RefObject<ScrollView | null>, _scrolling: Scrolling): void {}
