import { StyleSheet, View } from 'react-native';

import { Text } from './elements/Text';
import { floating } from './floating';

export interface ToastOptions {
  /** Milliseconds. */
  duration?: number;
  /** Above the middle, where no button is, or screen units from the top, negative ones from the bottom. */
  position?: 'center' | number;
}
export interface ToastHandle {
  destroy(): void;
}

function place(position: 'center' | number) {
  if (position === 'center') return { justifyContent: 'center', bottom: '50%' } as const;
  return position < 0
    ? ({ justifyContent: 'flex-end', paddingBottom: -position } as const)
    : ({ justifyContent: 'flex-start', paddingTop: position } as const);
}

let latest: ToastHandle | undefined;

/**
 * Short notices above everything; they take no touches and outlive the page that showed them. One takes the place of the
 * one before, and has its own time.
 */
export const toast = {
  show(text: string, { duration = 1500, position = 'center' }: ToastOptions = {}): ToastHandle {
    latest?.destroy();
    const layer = floating.show(
      <View style={[styles.layer, place(position)]} pointerEvents="none" aria-live="polite">
        <Text style={styles.bubble}>{text}</Text>
      </View>,
    );
    const timer = setTimeout(layer.destroy, duration);
    latest = {
      destroy() {
        clearTimeout(timer);
        layer.destroy();
      },
    };
    return latest;
  },
  /** Does nothing once the toast has gone. */
  hide(handle: ToastHandle): void {
    handle.destroy();
  },
};

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingHorizontal: 40,
  },
  bubble: {
    overflow: 'hidden',
    borderRadius: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: '#000000CC',
    color: '#FFFFFF',
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
});
