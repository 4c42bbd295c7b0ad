import { Picker } from '#/components';
import { colors } from '#/kit/colors';
import { Text } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface DateFieldProps {
  /** Names the field for screen readers and heads its sheet. */
  label: string;
  /** "YYYY-MM-DD"; empty for none. */
  value: string;
  placeholder: string;
  onChange: (day: string) => unknown;
}

/** A small framed field for a day. */
export function DateField({ label, value, placeholder, onChange }: DateFieldProps) {
  const { pm } = useResizeContext();
  return (
    <Picker
      mode="date"
      value={value}
      accessibilityLabel={label}
      onChange={({ detail }) => onChange(detail.value)}
      style={{
        flex: 1,
        height: pm(28),
        alignItems: 'center',
        justifyContent: 'center',
        paddingHorizontal: pm(4),
        borderRadius: pm(14),
        backgroundColor: colors.page,
      }}
    >
      <Text numberOfLines={1} style={{ color: value ? colors.text : colors.placeholder, fontSize: pm(11) }}>
        {value || placeholder}
      </Text>
    </Picker>
  );
}
DateField.displayName = 'Pivorac182372';
