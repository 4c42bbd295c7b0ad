import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { type ScrollHandle, ScrollView, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type ListState } from '#/runtime/pagedList';
import { useCtrans } from '#/services/translations';

import { FailureView } from './EmptyView';
import { LongWait } from './LongWait';
import { useLongWait } from './useLongWait';

export interface PagedListProps {
  /** The page's state, as `runtime/pagedList` keeps it. */
  state: ListState<unknown>;
  /** The user pulled the list down, or wants to try again. */
  onRefresh: () => unknown;
  onMore: () => unknown;
  /** In place of the rows when there are none. */
  empty: ReactNode;
  /** Below the last row, in place of the app's usual words. */
  endText?: string;
  /** Scrolls with the rows, and stays when there are none. */
  header?: ReactNode;
  /** Style of the box around the rows. */
  contentStyle?: StyleProp<ViewStyle>;
  /** Design units left free at the end, for a button that floats there. */
  endSpace?: number;
  /** The rows, such as a `ViewFor`. */
  children?: ReactNode;
}

/** By then the size of new rows is known. */
const LAYOUT_MS = 100;

/** Fills its place with rows, loads more near their end, and loads them anew when it is pulled down. */
export function PagedList({
  state: { items, ready, reachBottom, failure },
  onRefresh,
  onMore,
  empty,
  endText,
  header,
  contentStyle,
  endSpace = 0,
  children,
}: PagedListProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const isLongWait = useLongWait(!ready && !failure);
  const list = useRef<ScrollHandle>(null);
  const heights = useRef({ view: 0, content: 0 });
  const hasItems = items.length > 0;

  // Another day or tab begins at its top.
  useEffect(() => {
    if (!ready) list.current?.scrollTo({ top: 0 });
  }, [ready]);

  // Rows that don't fill the view can't be scrolled to their end.
  useEffect(() => {
    if (!ready || reachBottom || failure) return;
    const timer = setTimeout(() => {
      if (heights.current.content <= heights.current.view) void onMore();
    }, LAYOUT_MS);
    return () => clearTimeout(timer);
  });

  return (
    <View
      style={{ flex: 1 }}
      onLayout={({ nativeEvent }) => (heights.current.view = nativeEvent.layout.height)}
    >
      <ScrollView
        ref={list}
        style={{ flex: 1 }}
        contentStyle={{ flexGrow: 1 }}
        refresherEnabled
        onRefresherRefresh={onRefresh}
        onScrollToLower={onMore}
      >
        <View onLayout={({ nativeEvent }) => (heights.current.content = nativeEvent.layout.height)}>
          {header}
          {hasItems && <View style={[contentStyle, isLongWait && { opacity: 0.4 }]}>{children}</View>}
          {hasItems && reachBottom && (
            <Text style={{ padding: pm(14), color: colors.caption, fontSize: pm(11), textAlign: 'center' }}>
              {endText ?? t('已经到底了')}
            </Text>
          )}
          <View style={{ height: pm(endSpace) }} />
        </View>
        {!hasItems && ready && !failure && empty}
        {!hasItems && !!failure && <FailureView failure={failure} onRetry={onRefresh} />}
        {!hasItems && !ready && !failure && <LongWait />}
      </ScrollView>
    </View>
  );
}
