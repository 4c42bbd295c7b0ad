import { type ReactNode, useMemo, useRef } from 'react';
import { Animated, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

export interface PinchAreaProps {
  style?: StyleProp<ViewStyle>;
  /** Leaves one finger to whatever turns pages around it. */
  isInPager?: boolean;
  children?: ReactNode;
}

/** Pinch and drag to look closer; when the fingers lift, the content springs back to its size and place. */
export function PinchArea({ style, isInPager = false, children }: PinchAreaProps) {
  const { scale, x, y } = useRef({
    scale: new Animated.Value(1),
    x: new Animated.Value(0),
    y: new Animated.Value(0),
  }).current;

  const gesture = useMemo(() => {
    const spring = (value: Animated.Value, toValue: number) =>
      Animated.spring(value, { toValue, useNativeDriver: Platform.OS !== 'web' }).start();
    const springHome = () => {
      spring(x, 0);
      spring(y, 0);
    };
    const pan = Gesture.Pan()
      .runOnJS(true)
      .minPointers(isInPager ? 2 : 1)
      .onUpdate(({ translationX, translationY }) => {
        x.setValue(translationX);
        y.setValue(translationY);
      })
      .onFinalize(springHome);
    const pinch = Gesture.Pinch()
      .runOnJS(true)
      .onUpdate((event) => scale.setValue(event.scale))
      .onFinalize(() => {
        spring(scale, 1);
        springHome();
      });
    return Gesture.Simultaneous(pan, pinch);
  }, [isInPager, scale, x, y]);

  return (
    <GestureDetector gesture={gesture} touchAction={isInPager ? 'pan-x' : 'none'}>
      <View style={[styles.area, style]} collapsable={false}>
        <Animated.View
          style={[styles.content, { transform: [{ scale }, { translateX: x }, { translateY: y }] }]}
        >
          {children}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  area: { overflow: 'hidden' },
  content: { width: '100%', height: '100%' },
});
