import {
  Children,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { type Axis } from './domScroll';

export interface SnapHandle {
  moveTo(position: number, animated: boolean): void;
  /** The stop nearest to where the view stands now. */
  nearest(): number;
  isMoving(): boolean;
  /** Ends a movement at once: where keys or a tap were taking it, a throw at the nearest stop. */
  settle(): void;
}

export interface SnapScrollerProps {
  axis: Axis;
  /** Distance between two stops, in screen units. */
  interval: number;
  initialPosition: number;
  /** A throw goes no further than to the next stop. */
  isStepwise?: boolean;
  onRest: (position: number) => void;
  /** In the browser it takes arrow keys itself; false where the view around it does. */
  hasKeys?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<SnapHandle>;
  children?: ReactNode;
}

/** Style of each child at which the view may come to rest, and of those that no throw may pass. */
export const snapStop: ViewStyle = {};
export const snapPage: ViewStyle = {};

/** A throw that has ended without momentum is at rest when none has begun by then. */
const MOMENTUM_WAIT_MS = 60;
/** Silence after which a view is at rest that was moved by a call or by a screen reader: the phone does not tell. */
const SILENCE_MS = 120;

/** A scroll view that always comes to rest at one of its evenly spaced stops. */
export function SnapScroller({
  axis,
  interval,
  initialPosition,
  isStepwise = false,
  onRest,
  style,
  contentStyle,
  ref,
  children,
}: SnapScrollerProps) {
  const view = useRef<ScrollView>(null);
  const motion = useRef({
    offset: initialPosition * interval,
    isMoving: false,
    /** By a finger, or by the throw that followed. */
    isThrown: false,
    /** The stop to which a tap or a screen reader is moving the view, until a finger takes hold of it. */
    goal: undefined as number | undefined,
    wait: undefined as ReturnType<typeof setTimeout> | undefined,
  }).current;
  const place = (position: number) =>
    axis === 'x' ? { x: position * interval } : { y: position * interval };
  const nearest = () => Math.round(motion.offset / interval);
  // Later it is the view that knows where it stands; being told anew would stop a turn.
  const [start] = useState(() => ({ x: 0, y: 0, ...place(initialPosition) }));

  // One for each stop: the phone cuts a single distance to whole pixels, and the error would grow from stop to stop.
  const count = Children.count(children);
  const offsets = useMemo(
    () => Array.from({ length: count }, (_, stop) => stop * interval),
    [count, interval],
  );

  // The stops have moved when their distance changes; the view keeps standing at the same one.
  const shownInterval = useRef(interval);
  useEffect(() => {
    if (shownInterval.current === interval) return;
    const stop = Math.round(motion.offset / shownInterval.current);
    shownInterval.current = interval;
    view.current?.scrollTo({ ...place(stop), animated: false });
  }, [interval]); // eslint-disable-line react-hooks/exhaustive-deps

  const rest = () => {
    clearTimeout(motion.wait);
    motion.isMoving = false;
    motion.isThrown = false;
    motion.goal = undefined;
    onRest(nearest());
  };
  const latestRest = useRef(rest);
  useLayoutEffect(() => {
    latestRest.current = rest;
  });
  useEffect(() => () => clearTimeout(motion.wait), [motion]);
  const restAfter = (delay: number) => {
    clearTimeout(motion.wait);
    motion.wait = setTimeout(() => latestRest.current(), delay);
  };
  const moveBySilence = () => {
    motion.isMoving = true;
    restAfter(SILENCE_MS);
  };
  const throwOn = () => {
    clearTimeout(motion.wait);
    motion.isMoving = true;
    motion.isThrown = true;
    motion.goal = undefined;
  };

  const moveTo = (position: number, animated: boolean) => {
    if (animated) {
      motion.goal = position;
      moveBySilence();
    } else {
      motion.offset = position * interval;
    }
    view.current?.scrollTo({ ...place(position), animated });
  };
  useImperativeHandle(ref, () => ({
    moveTo,
    nearest,
    isMoving: () => motion.isMoving,
    settle() {
      moveTo(motion.goal ?? nearest(), false);
      rest();
    },
  }));

  return (
    <ScrollView
      ref={view}
      style={style}
      contentContainerStyle={contentStyle}
      horizontal={axis === 'x'}
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      contentOffset={start}
      snapToOffsets={offsets}
      disableIntervalMomentum={isStepwise}
      decelerationRate={isStepwise ? 'fast' : 'normal'}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        motion.offset = nativeEvent.contentOffset[axis];
        if (!motion.isThrown) moveBySilence();
      }}
      onScrollBeginDrag={throwOn}
      onMomentumScrollBegin={throwOn}
      onScrollEndDrag={() => restAfter(MOMENTUM_WAIT_MS)}
      onMomentumScrollEnd={rest}
    >
      {children}
    </ScrollView>
  );
}
