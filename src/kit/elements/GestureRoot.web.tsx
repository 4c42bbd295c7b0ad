import { StyleSheet, View } from 'react-native';

import { type GestureRootProps } from './GestureRoot';

/** In a browser gestures need no root. */
export function GestureRoot({ style, ...rest }: GestureRootProps) {
  return <View style={[styles.root, style]} {...rest} />;
}

const styles = StyleSheet.create({
  // Text is there to be read and tapped, not marked; what may be copied says so itself.
  root: { flex: 1, userSelect: 'none' },
});
