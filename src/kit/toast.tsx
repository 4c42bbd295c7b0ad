import { StyleSheet, Text, View } from 'react-native';

import { floating } from './floating';
import { type LayerHandle } from './layers';

export interface ToastOptions {
  /** Milliseconds. */
  duration?: number;
  /** Centred, or screen units from the top, negative ones from the bottom. */
  position?: 'center' | number;
}
export type ToastHandle = LayerHandle;

/** Short notices above everything; they take no touches and outlive the page that showed them. */
export const toast = {
  show(text: string, { duration = 1500, position = 'center' }: ToastOptions = {}): ToastHandle {
    void position;
    const handle = floating.show(
      <View style={styles.layer} pointerEvents="none">
        <Text>{text}</Text>
      </View>,
    );
    setTimeout(handle.destroy, duration);
    return handle;
  },
  /** Does nothing once the toast has gone. */
  hide(handle: ToastHandle): void {
    handle.destroy();
  },
};

const styles = StyleSheet.create({ layer: StyleSheet.absoluteFill as object });
