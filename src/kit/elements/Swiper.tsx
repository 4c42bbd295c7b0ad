import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Dimensions, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useInert } from '#/kit/cover';
import { type SnapHandle, snapPage, SnapScroller } from '#/kit/gestures/SnapScroller';
import { useInView } from '#/kit/inView';
import { useResizeContext } from '#/kit/resize';

import { type Handler } from './events';

export interface SwiperProps<Item> {
  data: readonly Item[];
  renderItem: (item: Item, index: number) => ReactNode;
  /** Each change moves there. */
  index?: number;
  /** Turns by itself every so many milliseconds. */
  autoplay?: number;
  loop?: boolean;
  showPagination?: boolean;
  /** Of the whole; its height is that of the pages. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** A new page has come to rest, by finger or by itself. */
  onChange?: Handler<{ detail: { current: number } }>;
}

/** Pages side by side, one in view. */
export function Swiper<Item>({
  data,
  renderItem,
  index = 0,
  autoplay,
  loop = false,
  showPagination = false,
  style,
  testID,
  onChange,
}: SwiperProps<Item>) {
  const { pm } = useResizeContext();
  const isInView = useInView();
  const scroller = useRef<SnapHandle>(null);
  // Most fill the window, and need not render once more when they have been measured.
  const [width, setWidth] = useState(() => Dimensions.get('window').width);
  const [current, setCurrent] = useState(index);

  // To go round, the first page stands once more behind the last one, and the last one before the first.
  const isLoop = loop && data.length > 1;
  const pages = isLoop ? [data.at(-1)!, ...data, data[0]!] : data;
  const lead = isLoop ? 1 : 0;
  const pageAt = (position: number) => (position - lead + data.length) % data.length;

  const onRest = (position: number) => {
    if (!data.length) return;
    const page = pageAt(position);
    if (page + lead !== position) scroller.current?.moveTo(page + lead, false);
    if (page === current) return;
    setCurrent(page);
    void onChange?.({ detail: { current: page } });
  };

  const moveOn = useRef(() => {});
  useEffect(() => {
    moveOn.current = () => {
      const view = scroller.current;
      if (!view || view.isMoving()) return;
      const next = view.nearest() + 1;
      view.moveTo(next < pages.length ? next : 0, true);
    };
  });
  useEffect(() => {
    if (!autoplay || !isInView) return;
    // Counted anew from each page, also from one that a finger has turned.
    const timer = setInterval(() => moveOn.current(), autoplay);
    return () => clearInterval(timer);
  }, [autoplay, isInView, current]);

  const shownIndex = useRef(index);
  useEffect(() => {
    // Often the page only follows what a finger has done, which may be turning on already.
    if (shownIndex.current !== index && index !== current) scroller.current?.moveTo(index + lead, true);
    shownIndex.current = index;
  }, [index, lead, current]);

  return (
    <View testID={testID} style={style} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {data.length > 0 && (
        <SnapScroller
          key={pages.length}
          ref={scroller}
          axis="x"
          interval={width}
          initialPosition={Math.min(current, data.length - 1) + lead}
          isStepwise
          onRest={onRest}
          style={styles.pages}
          contentStyle={styles.row}
        >
          {pages.map((item, position) => (
            <Page key={position} width={width} isCopy={pageAt(position) + lead !== position}>
              {renderItem(item, pageAt(position))}
            </Page>
          ))}
        </SnapScroller>
      )}
      {showPagination && (
        <View pointerEvents="none" style={[styles.dots, { bottom: pm(8), gap: pm(6) }]}>
          {data.map((_, page) => (
            <View
              key={page}
              style={{
                width: pm(6),
                height: pm(6),
                borderRadius: pm(3),
                backgroundColor: page === current ? '#000000' : 'rgba(0, 0, 0, 0.3)',
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

/** What stands there twice is used once. */
function Page({ width, isCopy, children }: { width: number; isCopy: boolean; children: ReactNode }) {
  const page = useInert(isCopy);
  return (
    <View ref={page} style={[snapPage, styles.page, { width }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1 },
  row: { height: '100%' },
  page: { height: '100%', overflow: 'hidden' },
  dots: { position: 'absolute', left: 0, right: 0, flexDirection: 'row', justifyContent: 'center' },
});
