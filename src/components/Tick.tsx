import { type StyleProp, type ViewStyle } from 'react-native';

import { PivoracImage, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface TickProps {
  value?: boolean;
  /** Design units. */
  size?: number;
  /** Room around the tick that takes taps, too. */
  style?: StyleProp<ViewStyle>;
  /** Says what is chosen. */
  accessibilityLabel: string;
  /** Told the wished state; the tick shows it once the page hands it back. */
  onChange: (value: boolean) => unknown;
}

/** A round box to tick. */
export function Tick({ value = false, size = 18, style, accessibilityLabel, onChange }: TickProps) {
  const { pm } = useResizeContext();
  return (
    <View
      style={style}
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked: value }}
      onClick={() => onChange(!value)}
    >
      <PivoracImage src={value ? 'tick-on' : 'tick-off'} style={{ width: pm(size), height: pm(size) }} />
    </View>
  );
}
Tick.displayName = 'Pivorac168616';
