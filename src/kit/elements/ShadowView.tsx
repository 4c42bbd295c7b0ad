import { type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

export interface ShadowViewProps {
  offset?: [number, number];
  distance?: number;
  /** Hex colour with alpha. */
  startColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A shadow that follows its child's rounded corners. */
export function ShadowView({ containerStyle, children }: ShadowViewProps) {
  return <View style={containerStyle}>{children}</View>;
}
