import { type ReactNode } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { type Handler, type ValueEvent } from './events';
import { View } from './View';

interface Shared {
  /** The face; a tap on it opens the picker. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  dataset?: Record<string, unknown>;
  testID?: string;
}
export interface SelectorPickerProps extends Shared {
  mode?: 'selector';
  range: readonly (string | number | object)[];
  /** Field of a record that is shown. */
  rangeKey?: string;
  /** Position at which it opens. */
  value?: unknown;
  /** The position chosen with "确定", also when it was chosen before. */
  onChange?: Handler<ValueEvent<number>>;
}
export interface DatePickerProps extends Shared {
  mode: 'date';
  /** The day at which it opens; today in China without one. */
  value?: unknown;
  /** Earliest day offered. */
  start?: string;
  /** "YYYY-MM-DD" */
  onChange?: Handler<ValueEvent<string>>;
}
export type PickerProps = SelectorPickerProps | DatePickerProps;

export function Picker({ children, style }: PickerProps) {
  return <View style={style}>{children}</View>;
}
