import { MenuRow, Picker } from '#/components';

export interface PickerFieldProps<Value> {
  label: string;
  range: readonly { label: string; value: Value }[];
  /** The chosen entry's value. One that is empty (also 0 and false) or in no entry counts as nothing chosen. */
  value: Value | null;
  /** Shown while nothing is chosen. */
  placeholder: string;
  /** Told the value of the entry that was chosen, also when it was chosen before. */
  onChange: (value: Value) => unknown;
}

/** A row whose value is chosen from a list. */
export function PickerField<Value>({ label, range, value, placeholder, onChange }: PickerFieldProps<Value>) {
  const position = value ? range.findIndex((entry) => entry.value === value) : -1;
  return (
    <Picker
      range={range}
      value={position}
      accessibilityLabel={label}
      onChange={({ detail }) => onChange(range[detail.value]!.value)}
    >
      <MenuRow label={label} value={range[position]?.label} placeholder={placeholder} />
    </Picker>
  );
}
PickerField.displayName = 'Pivorac182135';
