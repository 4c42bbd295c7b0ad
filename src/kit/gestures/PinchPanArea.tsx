import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

export interface PanEvent {
  numberOfPointers: number;
  /** Both 0 when the drag begins. */
  translationX: number;
  translationY: number;
}
export interface PinchEvent {
  /** Exactly 1 when the pinch begins. */
  scale: number;
}

export interface PinchPanAreaProps {
  style?: StyleProp<ViewStyle>;
  /** One finger, or the mouse. */
  onPanEvent?: (event: PanEvent) => unknown;
  onPinchEvent?: (event: PinchEvent) => unknown;
  children?: ReactNode;
}

/** Movement after which a touch is a drag. */
const DRAG = [-10, 10] as [number, number];

/** Tells how fingers move on it, and moves nothing itself. */
export function PinchPanArea({ style, children, ...handlers }: PinchPanAreaProps) {
  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });

  const gesture = useMemo(() => {
    let begun = { translationX: 0, translationY: 0, scale: 1 };
    const pan = Gesture.Pan()
      .runOnJS(true)
      .maxPointers(1)
      .activeOffsetX(DRAG)
      .activeOffsetY(DRAG)
      .onStart(({ translationX, translationY }) => {
        begun = { ...begun, translationX, translationY };
        latest.current.onPanEvent?.({ numberOfPointers: 1, translationX: 0, translationY: 0 });
      })
      .onUpdate(({ numberOfPointers, translationX, translationY }) =>
        latest.current.onPanEvent?.({
          numberOfPointers,
          translationX: translationX - begun.translationX,
          translationY: translationY - begun.translationY,
        }),
      );
    const pinch = Gesture.Pinch()
      .runOnJS(true)
      .onStart(({ scale }) => {
        begun = { ...begun, scale };
        latest.current.onPinchEvent?.({ scale: 1 });
      })
      .onUpdate(({ scale }) => latest.current.onPinchEvent?.({ scale: scale / begun.scale }));
    return Gesture.Simultaneous(pan, pinch);
  }, []);

  return (
    <GestureDetector gesture={gesture} touchAction="none">
      <View style={style} collapsable={false}>
        {children}
      </View>
    </GestureDetector>
  );
}
