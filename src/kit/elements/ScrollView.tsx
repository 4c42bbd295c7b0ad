import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  ActivityIndicator,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  RefreshControl,
  ScrollView as PlainScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { colors } from '#/kit/colors';
import { useScrolling } from '#/kit/gestures/useScrolling';

import { type Handler } from './events';
import { ScrollPlace } from './ScrollPlace';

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
  /** A browser shows none: beside the content, as many have it, it would take the room of a phone's narrow page. */
  showScrollbar?: boolean;
  bounces?: boolean;
  /** Screen units; each change moves there. */
  scrollTop?: number;
  scrollLeft?: number;
  scrollWithAnimation?: boolean;
  /** Allows the pull that calls `onRefresherRefresh`. */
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

/** Near enough to the end to load on, in screen units. */
const NEAR = 50;
/** The indicator shows at least this long, or it would only flicker. */
const SHORTEST_REFRESH_MS = 300;

export function ScrollView({
  style,
  contentStyle,
  scrollX = false,
  scrollY = !scrollX,
  showScrollbar = false,
  bounces = true,
  scrollTop,
  scrollLeft,
  scrollWithAnimation = false,
  refresherEnabled = false,
  refresherTriggered,
  refresherBackground,
  onRefresherRefresh,
  onScroll,
  onScrollToLower,
  ref,
  testID,
  children,
}: ScrollViewProps) {
  const hasScrollbar = showScrollbar && Platform.OS !== 'web';
  const view = useRef<PlainScrollView>(null);
  const [isAnswering, setAnswering] = useState(false);
  const isRefreshing = isAnswering || Boolean(refresherTriggered);
  const place = useRef<{ from: number; to: number }>(null);
  /** Length of the content whose end has been told. */
  const toldLength = useRef(0);

  const refresh = async () => {
    const shortest = new Promise((resolve) => setTimeout(resolve, SHORTEST_REFRESH_MS));
    setAnswering(true);
    const answer = onRefresherRefresh?.({ detail: {} });
    await Promise.allSettled([shortest, refresherTriggered === undefined ? answer : undefined]);
    setAnswering(false);
  };
  const onPull = refresherEnabled ? () => void refresh() : undefined;
  useScrolling(view, { axis: scrollX ? 'x' : 'y', onPull, isRefreshing });

  const scrollTo = ({
    left = 0,
    top = 0,
    animated = false,
  }: {
    left?: number;
    top?: number;
    animated?: boolean;
  }) => view.current?.scrollTo({ x: left, y: top, animated });
  useImperativeHandle(ref, () => ({ scrollTo }), []);
  useEffect(() => {
    if (scrollTop !== undefined || scrollLeft !== undefined) {
      scrollTo({ left: scrollLeft, top: scrollTop, animated: scrollWithAnimation });
    }
  }, [scrollTop, scrollLeft]); // eslint-disable-line react-hooks/exhaustive-deps

  const onMove = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    void onScroll?.({ detail: { scrollLeft: contentOffset.x, scrollTop: contentOffset.y } });

    const [length, seen, offset] = scrollX
      ? [contentSize.width, layoutMeasurement.width, contentOffset.x]
      : [contentSize.height, layoutMeasurement.height, contentOffset.y];
    place.current = { from: offset / length, to: (offset + seen) / length };
    const isNear = length > seen && length - seen - offset <= NEAR;
    if (isNear && length !== toldLength.current) void onScrollToLower?.({ detail: {} });
    toldLength.current = isNear ? length : 0;
  };

  return (
    <PlainScrollView
      ref={view}
      testID={testID}
      style={style}
      contentContainerStyle={contentStyle}
      horizontal={scrollX}
      scrollEnabled={scrollX || scrollY}
      nestedScrollEnabled
      showsHorizontalScrollIndicator={hasScrollbar}
      showsVerticalScrollIndicator={hasScrollbar}
      bounces={bounces}
      overScrollMode={bounces ? 'auto' : 'never'}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScroll={onMove}
      refreshControl={
        onPull && Platform.OS !== 'web' ? (
          <RefreshControl
            refreshing={isRefreshing}
            onRefresh={onPull}
            progressBackgroundColor={refresherBackground}
          />
        ) : undefined
      }
    >
      {onPull && Platform.OS === 'web' ? (
        <View
          aria-hidden={!isRefreshing}
          style={[styles.refresher, { backgroundColor: refresherBackground }]}
        >
          <ActivityIndicator color={colors.caption} />
        </View>
      ) : null}
      <ScrollPlace.Provider value={place}>{children}</ScrollPlace.Provider>
    </PlainScrollView>
  );
}

const styles = StyleSheet.create({
  // Above the content, where pulling it down brings it to view.
  refresher: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    height: 200,
    paddingBottom: 18,
    justifyContent: 'flex-end',
  },
});
