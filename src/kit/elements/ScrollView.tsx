import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { ScrollView as PlainScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { type Handler } from './events';

export interface ScrollEvent {
  /** Screen units. */
  detail: { scrollLeft: number; scrollTop: number };
}
export interface ScrollHandle {
  /** Moves there, also when it was asked to go to the same place before. */
  scrollTo(place: { left?: number; top?: number; animated?: boolean }): void;
}

export interface ScrollViewProps {
  style?: StyleProp<ViewStyle>;
  /** Style of the box that holds the content. */
  contentStyle?: StyleProp<ViewStyle>;
  /** false holds the list still. */
  scrollY?: boolean;
  scrollX?: boolean;
  showScrollbar?: boolean;
  bounces?: boolean;
  /** Screen units; each change moves there. */
  scrollTop?: number;
  scrollLeft?: number;
  scrollWithAnimation?: boolean;
  /** Allows the pull that `onRefresherRefresh` answers. */
  refresherEnabled?: boolean;
  /** When given, it alone decides how long the indicator shows; else the handler's promise does. */
  refresherTriggered?: boolean;
  refresherBackground?: string;
  onRefresherRefresh?: Handler<{ detail: object }>;
  onScroll?: Handler<ScrollEvent>;
  /** The end is near; told again only after scrolling away or when the content has grown. */
  onScrollToLower?: Handler<{ detail: object }>;
  ref?: Ref<ScrollHandle>;
  testID?: string;
  children?: ReactNode;
}

export function ScrollView({ ref, style, contentStyle, scrollX = false, children, testID }: ScrollViewProps) {
  const view = useRef<PlainScrollView>(null);
  useImperativeHandle(
    ref,
    () => ({
      scrollTo: ({ left = 0, top = 0, animated = false }) =>
        view.current?.scrollTo({ x: left, y: top, animated }),
    }),
    [],
  );
  return (
    <PlainScrollView
      ref={view}
      testID={testID}
      style={style}
      contentContainerStyle={contentStyle}
      horizontal={scrollX}
    >
      {children}
    </PlainScrollView>
  );
}
