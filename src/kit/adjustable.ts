import { type AccessibilityActionEvent, Platform, type ViewProps } from 'react-native';

interface KeyPress {
  key: string;
  preventDefault(): void;
}

export interface AdjustableOptions {
  /** What the browser takes it for. */
  role?: 'slider' | 'spinbutton';
  /** What it chooses. */
  name?: string;
  min: number;
  max: number;
  now: number;
  /** The value in words. */
  text?: string;
  /** Arrow keys that go one step back, and one on. */
  keys: readonly [back: string, on: string];
  onKeyDown: (press: KeyPress) => void;
}

/**
 * For a view that is turned or dragged along to choose a value: lets keys do it in a browser, and screen readers, which
 * on a phone act as those keys.
 */
export function adjustable(options: AdjustableOptions): ViewProps {
  const { role = 'slider', name, min, max, now, text, keys, onKeyDown } = options;
  const value = { 'aria-valuemin': min, 'aria-valuemax': max, 'aria-valuenow': now, 'aria-valuetext': text };
  if (Platform.OS === 'web') {
    return { ...value, tabIndex: 0, role, 'aria-label': name, onKeyDown } as ViewProps;
  }
  return {
    ...value,
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityLabel: name,
    accessibilityActions: [{ name: 'decrement' }, { name: 'increment' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      onKeyDown({ key: keys[nativeEvent.actionName === 'increment' ? 1 : 0], preventDefault() {} }),
  };
}
