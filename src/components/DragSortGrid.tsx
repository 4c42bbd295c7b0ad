import { type ReactNode, useEffect, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { type ScrollHandle, ScrollView, View } from '#/kit/elements';
import { LiftArea } from '#/kit/gestures/LiftArea';
import { useResizeContext } from '#/kit/resize';
import { webProps } from '#/kit/webProps';

interface Sorted {
  id: number;
  /** Can't be lifted. */
  disabledDrag?: boolean;
}

export interface DragSortGridProps<Item extends Sorted> {
  /** In the order that the page keeps. */
  items: readonly Item[];
  numColumns?: number;
  /** Design units. Without it the items are as high as they are wide. */
  itemHeight?: number;
  /** Around the grid, which scrolls. */
  contentStyle?: StyleProp<ViewStyle>;
  onDragStart?: (item: Item) => unknown;
  /** How far the item has been carried, and from where in the window of the list. */
  onDragging?: (way: { from: { x: number; y: number }; x: number; y: number }) => unknown;
  /** An item was dropped, be it where it was: all items in their new order. */
  onDragRelease: (items: Item[]) => unknown;
  children: (item: Item) => ReactNode;
}

const SHIFT_MS = 150;
/** So near to an edge, in screen units, the list scrolls on under what is carried. */
const EDGE = 30;
const SCROLL_STEP = 8;
const FRAME_MS = 16;

/** Moves one entry to another place; those between move over. */
function moved<Entry>(entries: readonly Entry[], entry: Entry, place: number): Entry[] {
  const others = entries.filter((other) => other !== entry);
  return [...others.slice(0, place), entry, ...others.slice(place)];
}

interface Carried {
  id: number;
  /** All ids as they stand while it is carried. */
  order: number[];
}

/** A scrolling grid whose items are put into order: held for a moment and dragged, or moved by arrow keys. */
export function DragSortGrid<Item extends Sorted>({
  items,
  numColumns = 1,
  itemHeight,
  contentStyle,
  onDragStart,
  onDragging,
  onDragRelease,
  children,
}: DragSortGridProps<Item>) {
  const { pm } = useResizeContext();
  const [width, setWidth] = useState(0);
  const height = itemHeight ? pm(itemHeight) : width / numColumns;
  /** A ref, since the finger can lift before the last move has rendered. */
  const hand = useRef<{ carried?: Carried }>({}).current;
  const [, redraw] = useReducer((times: number) => times + 1, 0);
  const carry = (carried?: Carried) => {
    hand.carried = carried;
    redraw();
  };
  const byId = new Map(items.map((item) => [item.id, item]));
  const ids = [...byId.keys()];
  // When items have come or gone meanwhile, nothing is carried any more.
  const carriedNow = () => {
    const { carried } = hand;
    return carried?.order.length === ids.length && carried.order.every((id) => byId.has(id))
      ? carried
      : undefined;
  };
  const carried = carriedNow();
  const order = carried?.order ?? ids;

  const slotOf = (index: number) => ({
    x: ((index % numColumns) * width) / numColumns,
    y: Math.floor(index / numColumns) * height,
  });
  const within = (value: number, last: number) => Math.max(0, Math.min(Math.round(value), last));
  const indexAt = ({ x, y }: { x: number; y: number }) => {
    const column = width ? within((x * numColumns) / width, numColumns - 1) : 0;
    return within(within(y / height, Infinity) * numColumns + column, ids.length - 1);
  };
  const report = (next: readonly number[]) => onDragRelease(next.map((id) => byId.get(id)!));

  const list = useRef<ScrollHandle>(null);
  const view = useRef({ height: 0, scrolled: 0 }).current;
  const places = useRef(new Map<number, Animated.ValueXY>()).current;
  const placeOf = (id: number) => {
    if (!places.has(id)) places.set(id, new Animated.ValueXY(slotOf(order.indexOf(id))));
    return places.get(id)!;
  };
  /** Where the carried item was lifted, and how far the hand has gone since. */
  const way = useRef({ from: { x: 0, y: 0 }, x: 0, y: 0 }).current;

  const lift = (id: number) => {
    void onDragStart?.(byId.get(id)!);
    const { x, y } = slotOf(order.indexOf(id));
    Object.assign(way, { from: { x, y: y - view.scrolled }, x: 0, y: 0 });
    carry({ id, order });
  };
  const follow = () => {
    const now = carriedNow();
    if (!now) return;
    const place = { x: way.from.x + way.x, y: way.from.y + way.y + view.scrolled };
    placeOf(now.id).setValue(place);
    const index = indexAt(place);
    if (index !== now.order.indexOf(now.id)) carry({ id: now.id, order: moved(now.order, now.id, index) });
  };
  const drop = () => {
    const now = carriedNow();
    if (now) void report(now.order);
    carry(undefined);
  };

  const latestFollow = useRef(follow);
  useLayoutEffect(() => {
    latestFollow.current = follow;
  });
  useEffect(() => {
    if (!carried) return;
    const timer = setInterval(() => {
      const top = way.from.y + way.y;
      const isUp = way.y < 0 && top < EDGE;
      const isDown = way.y > 0 && top + height > view.height - EDGE;
      const step = isUp ? -SCROLL_STEP : isDown ? SCROLL_STEP : 0;
      if (step) list.current?.scrollTo({ top: Math.max(0, view.scrolled + step) });
      latestFollow.current();
    }, FRAME_MS);
    return () => clearInterval(timer);
  }, [carried !== undefined, height]); // eslint-disable-line react-hooks/exhaustive-deps

  const onKeyDown =
    (id: number) =>
    (event: { key: string; target: unknown; currentTarget: unknown; preventDefault(): void }) => {
      const steps: Record<string, number> = {
        ArrowUp: -numColumns,
        ArrowDown: numColumns,
        ArrowLeft: -1,
        ArrowRight: 1,
      };
      const step = steps[event.key];
      if (!step || event.target !== event.currentTarget || byId.get(id)!.disabledDrag) return;
      event.preventDefault();
      void report(moved(order, id, within(order.indexOf(id) + step, ids.length - 1)));
    };

  return (
    <View style={{ flex: 1 }} onLayout={({ nativeEvent }) => (view.height = nativeEvent.layout.height)}>
      <ScrollView
        ref={list}
        contentStyle={contentStyle}
        onScroll={({ detail }) => {
          view.scrolled = detail.scrollTop;
        }}
      >
        <View
          style={{ height: Math.ceil(ids.length / numColumns) * height }}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {ids.map((id) => (
            <Cell
              key={id}
              slot={slotOf(order.indexOf(id))}
              isCarried={carried?.id === id}
              place={placeOf(id)}
              style={{ width: `${100 / numColumns}%`, height }}
            >
              <LiftArea
                isFixed={byId.get(id)!.disabledDrag}
                style={{ flex: 1 }}
                onLift={() => lift(id)}
                onCarry={(x, y) => {
                  Object.assign(way, { x, y });
                  follow();
                  if (carriedNow()) void onDragging?.({ ...way });
                }}
                onDrop={drop}
              >
                <View
                  style={{ flex: 1 }}
                  {...webProps({ tabIndex: 0, role: 'listitem', onKeyDown: onKeyDown(id) })}
                >
                  {children(byId.get(id)!)}
                </View>
              </LiftArea>
            </Cell>
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

interface CellProps {
  slot: { x: number; y: number };
  isCarried: boolean;
  /** Moves to the slot by itself, and with the hand that carries it. */
  place: Animated.ValueXY;
  style: ViewStyle;
  children: ReactNode;
}

function Cell({ slot: { x, y }, isCarried, place, style, children }: CellProps) {
  useEffect(() => {
    if (isCarried) return;
    const motion = Animated.timing(place, {
      toValue: { x, y },
      duration: SHIFT_MS,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start();
    return () => motion.stop();
  }, [place, x, y, isCarried]);
  return (
    <Animated.View
      style={[
        { position: 'absolute', transform: place.getTranslateTransform() },
        style,
        isCarried && { zIndex: 1, boxShadow: '0 4px 14px #00000033', backgroundColor: colors.card },
      ]}
    >
      {children}
    </Animated.View>
  );
}
