import { type ReactNode, useState } from 'react';
import { Keyboard, type StyleProp, type ViewStyle } from 'react-native';

import {
  type Handler,
  type PickerViewProps,
  valueEvent,
  type ValueEvent,
  View,
  wheelPositions,
} from '#/kit/elements';
import { chinaDay, twoDigits } from '#/records';
import { SOURCE_LANGUAGE } from '#/services/stored';
import { useCtrans } from '#/services/translations';

import { WheelSheet } from './BottomSheet';

interface Shared {
  /** The face; a tap on it opens the picker. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  /** "确定" without it. */
  confirmText?: string;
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
export interface TimePickerProps extends Shared {
  mode: 'time';
  /** "HH:MM" at which it opens; the earliest one without it. */
  value?: string;
  /** Earlier hours are not offered. */
  start?: string;
  /** "HH:MM" */
  onChange?: Handler<ValueEvent<string>>;
}
export type PickerProps = SelectorPickerProps | DatePickerProps | TimePickerProps;

/** A field whose value is chosen in a sheet with wheels. */
export function Picker(props: PickerProps) {
  if (props.mode === 'date') return <DatePicker {...props} />;
  if (props.mode === 'time') return <TimePicker {...props} />;
  return <SelectorPicker {...props} />;
}

function SelectorPicker({
  range,
  rangeKey = 'label',
  value,
  onChange,
  mode: _mode,
  ...field
}: SelectorPickerProps) {
  const column = range.map((entry) => ({
    label: typeof entry === 'object' ? String((entry as Record<string, unknown>)[rangeKey] ?? '') : entry,
  }));
  return (
    <WheelField<number>
      {...field}
      isEmpty={!range.length}
      opensAt={typeof value === 'number' && range[value] !== undefined ? value : 0}
      columns={() => [column]}
      positions={(position) => [position]}
      choose={([position]) => position!}
      onConfirm={(position) => void onChange?.(valueEvent(position))}
    />
  );
}

type Day = readonly [year: number, month: number, day: number];

const YEARS_BACK = 40;
const YEARS_AHEAD = 10;
const PARTS = ['年', '月', '日'];

function parseDay(text: unknown): Day | undefined {
  const parts = /(\d{4})\D+(\d{1,2})\D+(\d{1,2})/.exec(String(text ?? ''));
  return parts ? (parts.slice(1).map(Number) as unknown as Day) : undefined;
}

const formatDay = ([year, month, day]: Day) => `${year}-${twoDigits(month)}-${twoDigits(day)}`;

const count = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);
const within = (number: number, numbers: number[]) =>
  Math.max(numbers[0]!, Math.min(number, numbers.at(-1)!));

/** The days on offer. Months and days of a column depend on what the columns before it stand at. */
function calendar(first: Day, lastYear: number) {
  const years = count(first[0], lastYear);
  const months = (year: number) => count(year === first[0] ? first[1] : 1, 12);
  const days = (year: number, month: number) =>
    count(
      year === first[0] && month === first[1] ? first[2] : 1,
      new Date(Date.UTC(year, month, 0)).getUTCDate(),
    );
  return {
    columns: ([year, month]: Day) => [years, months(year), days(year, month)],
    nearest(wanted: Day): Day {
      if (formatDay(wanted) < formatDay(first)) return first;
      const year = within(wanted[0], years);
      const month = within(wanted[1], months(year));
      return [year, month, within(wanted[2], days(year, month))];
    },
  };
}

function DatePicker({ value, start, onChange, mode: _mode, ...field }: DatePickerProps) {
  const { t, lang } = useCtrans();
  const unit = (part: number) => (lang === SOURCE_LANGUAGE ? PARTS[part] : '');
  const today = parseDay(chinaDay())!;
  const first = parseDay(start) ?? [today[0] - YEARS_BACK, 1, 1];
  const { columns, nearest } = calendar(first, Math.max(today[0] + YEARS_AHEAD, first[0]));
  return (
    <WheelField<Day>
      {...field}
      opensAt={nearest(parseDay(value) ?? today)}
      names={PARTS.map((part) => t(part))}
      columns={(day) =>
        columns(day).map((numbers, part) => numbers.map((number) => ({ label: `${number}${unit(part)}` })))
      }
      positions={(day) => columns(day).map((numbers, part) => numbers.indexOf(day[part]!))}
      choose={(positions, before) =>
        nearest(columns(before).map((numbers, part) => numbers[positions[part]!]) as unknown as Day)
      }
      onConfirm={(day) => void onChange?.(valueEvent(formatDay(day)))}
    />
  );
}

function TimePicker({ value, start = '00:00', onChange, mode: _mode, ...field }: TimePickerProps) {
  const { t } = useCtrans();
  const columns = [count(Number(start.slice(0, 2)), 23), count(0, 59)] as const;
  const opensAt = value ? value.split(':').map(Number) : [0, 0];
  return (
    <WheelField<number[]>
      {...field}
      opensAt={columns.map((numbers, part) => within(opensAt[part]!, numbers))}
      names={[t('时'), t('分')]}
      columns={() => columns.map((numbers) => numbers.map((number) => ({ label: twoDigits(number) })))}
      positions={(time) => columns.map((numbers, part) => numbers.indexOf(time[part]!))}
      choose={(positions) => columns.map((numbers, part) => numbers[positions[part]!]!)}
      onConfirm={(time) => void onChange?.(valueEvent(time.map(twoDigits).join(':')))}
    />
  );
}

interface WheelFieldProps<Choice> extends Shared {
  isEmpty?: boolean;
  names?: string[];
  opensAt: Choice;
  columns: (choice: Choice) => PickerViewProps['range'];
  positions: (choice: Choice) => number[];
  /** What positions mean in the columns of the choice before. */
  choose: (positions: number[], before: Choice) => Choice;
  onConfirm: (choice: Choice) => void;
}

function WheelField<Choice>({
  isEmpty = false,
  names,
  opensAt,
  columns,
  positions,
  choose,
  onConfirm,
  confirmText,
  children,
  ...face
}: WheelFieldProps<Choice>) {
  const { t } = useCtrans();
  const [isOpen, setOpen] = useState(false);
  const [choice, setChoice] = useState(opensAt);
  const open = () => {
    if (isEmpty) return;
    Keyboard.dismiss();
    setChoice(opensAt);
    setOpen(true);
  };
  return (
    <>
      <View {...face} onClick={open}>
        {children}
      </View>
      <WheelSheet
        visible={isOpen}
        title={face.accessibilityLabel}
        confirmText={confirmText ?? t('确定')}
        names={names}
        range={columns(choice)}
        value={positions(choice)}
        onChange={(event) => setChoice((before) => choose(wheelPositions(event, columns(before)), before))}
        onCancel={() => setOpen(false)}
        onConfirm={() => {
          setOpen(false);
          onConfirm(choice);
        }}
      />
    </>
  );
}
