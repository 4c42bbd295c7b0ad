import { colors } from '#/kit/colors';
import { NativeInput, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

/** A number as soon as the text is one in its plain form; "012" and "" stay texts. */
function read(text: string): number | string {
  const number = parseFloat(text);
  return String(number) === text ? number : text;
}

export interface NumberStepperProps {
  value: number | string;
  /** The wished value, without any bounds. The stepper shows it once the page hands it back. */
  onChange: (value: number | string) => unknown;
}

export function NumberStepper({ value, onChange }: NumberStepperProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  // An emptied field counts from 0.
  const step = (by: number) => onChange((parseFloat(String(value)) || 0) + by);
  const button = (sign: string, name: string, by: number) => (
    <View
      accessibilityLabel={t(name)}
      onClick={() => step(by)}
      style={{ width: pm(24), height: pm(24), alignItems: 'center', justifyContent: 'center' }}
    >
      <Text style={{ color: colors.text, fontSize: pm(15), lineHeight: pm(20) }}>{sign}</Text>
    </View>
  );
  return (
    <View
      style={{
        flexDirection: 'row',
        alignSelf: 'flex-start',
        gap: pm(5),
        borderRadius: pm(4),
        backgroundColor: colors.page,
      }}
    >
      {button('−', '减少', -1)}
      <NativeInput
        value={value}
        type="number"
        accessibilityLabel={t('数量')}
        style={{ width: pm(36), height: pm(24), fontSize: pm(13), textAlign: 'center' }}
        onChange={({ detail }) => onChange(read(detail.value))}
      />
      {button('+', '增加', 1)}
    </View>
  );
}
NumberStepper.displayName = 'Pivorac168617';
