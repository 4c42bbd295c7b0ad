import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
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
  const motion = useRef({ offset: initialPosition * interval, isMoving: false, wait: undefined as unknown });
  const place = (position: number) =>
    axis === 'x' ? { x: position * interval } : { y: position * interval };
  const nearest = () => Math.round(motion.current.offset / interval);
  // Later it is the view that knows where it stands; being told anew would stop a turn.
  const [start] = useState(() => ({ x: 0, y: 0, ...place(initialPosition) }));

  // The stops have moved when their distance changes; the view keeps standing at the same one.
  const shownInterval = useRef(interval);
  useEffect(() => {
    if (shownInterval.current === interval) return;
    const stop = Math.round(motion.current.offset / shownInterval.current);
    shownInterval.current = interval;
    view.current?.scrollTo({ ...place(stop), animated: false });
  }, [interval]); // eslint-disable-line react-hooks/exhaustive-deps

  useImperativeHandle(ref, () => ({
    moveTo: (position, animated) => view.current?.scrollTo({ ...place(position), animated }),
    nearest,
    isMoving: () => motion.current.isMoving,
    settle() {
      view.current?.scrollTo({ ...place(nearest()), animated: false });
      rest();
    },
  }));

  const rest = () => {
    motion.current.isMoving = false;
    onRest(nearest());
  };
  const keepMoving = () => {
    clearTimeout(motion.current.wait as number);
    motion.current.isMoving = true;
  };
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
      snapToInterval={interval}
      disableIntervalMomentum={isStepwise}
      decelerationRate={isStepwise ? 'fast' : 'normal'}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        motion.current.offset = nativeEvent.contentOffset[axis];
      }}
      onScrollBeginDrag={keepMoving}
      onMomentumScrollBegin={keepMoving}
      onScrollEndDrag={() => {
        motion.current.wait = setTimeout(rest, MOMENTUM_WAIT_MS);
      }}
      onMomentumScrollEnd={rest}
    >
      {children}
    </ScrollView>
  );
}
