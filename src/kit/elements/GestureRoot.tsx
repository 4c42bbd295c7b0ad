import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

export interface GestureRootProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Once at the app's root: pans, pinches and drags work only below it. */
export function GestureRoot({ style, ...rest }: GestureRootProps) {
  return <GestureHandlerRootView style={[styles.root, style]} {...rest} />;
}

const styles = StyleSheet.create({ root: { flex: 1 } });
