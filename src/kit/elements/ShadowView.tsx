import { Children, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface ShadowViewProps {
  offset?: [number, number];
  distance?: number;
  /** Hex colour with alpha. */
  startColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

type Styled = Partial<Record<'style' | 'viewStyle', StyleProp<ViewStyle>>>;

function cornersOf(child: ReactNode): ViewStyle['borderRadius'] {
  if (!isValidElement<Styled>(child)) return undefined;
  return StyleSheet.flatten([child.props.viewStyle, child.props.style])?.borderRadius;
}

/** A shadow in the shape of the child, whose rounded corners it follows. */
export function ShadowView({
  offset: [x, y] = [0, 4],
  distance = 14,
  startColor = '#00000005',
  containerStyle,
  children,
}: ShadowViewProps) {
  const borderRadius = cornersOf(Children.toArray(children)[0]);
  return (
    <View style={[{ borderRadius, boxShadow: `${x}px ${y}px ${distance}px ${startColor}` }, containerStyle]}>
      {children}
    </View>
  );
}
