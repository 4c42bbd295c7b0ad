import { type ReactNode, useLayoutEffect, useMemo, useRef } from 'react';
import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

export interface LiftAreaProps extends Pick<ViewProps, 'style'> {
  /** Can't be lifted: whoever holds it can still scroll. */
  isFixed?: boolean;
  onLift: () => void;
  /** How far it has been carried since it was lifted. */
  onCarry: (x: number, y: number) => void;
  onDrop: () => void;
  children?: ReactNode;
}

const HOLD_MS = 300;

/** What is held for a moment can be carried along; until then finger and mouse tap and scroll as everywhere. */
export function LiftArea({ isFixed = false, style, children, ...handlers }: LiftAreaProps) {
  const latest = useRef(handlers);
  useLayoutEffect(() => {
    latest.current = handlers;
  });
  const gesture = useMemo(() => {
    let isLifted = false;
    return Gesture.Pan()
      .enabled(!isFixed)
      .runOnJS(true)
      .activateAfterLongPress(HOLD_MS)
      .onStart(() => {
        isLifted = true;
        latest.current.onLift();
      })
      .onUpdate(({ translationX, translationY }) => latest.current.onCarry(translationX, translationY))
      .onFinalize(() => {
        if (isLifted) latest.current.onDrop();
        isLifted = false;
      });
  }, [isFixed]);
  return (
    <GestureDetector gesture={gesture}>
      <View style={style} collapsable={false}>
        {children}
      </View>
    </GestureDetector>
  );
}
