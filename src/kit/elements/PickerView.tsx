import { type StyleProp, type ViewStyle } from 'react-native';

import { type Handler, type ValueEvent } from './events';

export interface WheelEntry {
  label: string | number;
  value?: unknown;
}

/** What pages store of a wheel: positions, the change event that carried them, or nothing yet. */
export type WheelValue =
  readonly (number | null | undefined)[] | Partial<ValueEvent<readonly number[]>> | number | null;

export interface PickerViewProps {
  /** One list for each column. */
  range: readonly (readonly WheelEntry[])[];
  /** Positions, one for each column; a missing or impossible one shows the nearest row. */
  value?: WheelValue;
  /** Text behind the column, or one for each. */
  nextLabel?: string | readonly string[];
  /** A column has come to rest on another row; carries the positions of all columns. */
  onChange?: Handler<ValueEvent<number[]>>;
  style?: StyleProp<ViewStyle>;
}

/** The positions that a wheel shows for a stored value: what the page saves is what was seen. */
export function wheelPositions(value: WheelValue | undefined, range: PickerViewProps['range']): number[] {
  const event = value as Partial<ValueEvent<number[]>> | null | undefined;
  const stored: unknown = event?.detail ? event.detail.value : value;
  const positions = Array.isArray(stored) ? stored : [stored];
  return range.map((column, index) => {
    const position = Math.round(Number(positions[index] ?? 0)) || 0;
    return Math.max(0, Math.min(position, column.length - 1));
  });
}

export function PickerView(_props: PickerViewProps) {
  return null;
}
