import { type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface ToggleSwitchProps {
  /** Any truthy value is on. The switch shows a change only when the page hands it back. */
  value?: unknown;
  /** Colour of the track while off, and while on. */
  bgColor?: string;
  activeBgColor?: string;
  /** Of the area that takes the finger, around the track. */
  style?: StyleProp<ViewStyle>;
  /** Says what it switches, where no text beside it does. */
  accessibilityLabel?: string;
  /** Told the wished state, and the properties as they are. */
  onChange?: (value: boolean, data: ToggleSwitchProps) => unknown;
  eventData?: unknown;
  eventData2?: unknown;
}

/** Left edge of the knob in design units, off and on. */
type KnobPlaces = [off: number, on: number];

/** The finger may miss the track by so many design units; that takes no room. */
const REACH = 10;

function Track({
  data,
  places,
  transform,
}: {
  data: ToggleSwitchProps;
  places: KnobPlaces;
  transform?: string;
}) {
  const { pm } = useResizeContext();
  const isOn = Boolean(data.value);
  return (
    <View
      accessibilityRole="switch"
      accessibilityLabel={data.accessibilityLabel}
      accessibilityState={{ checked: isOn }}
      onClick={() => data.onChange?.(!isOn, data)}
      style={data.style ?? { padding: pm(REACH), margin: -pm(REACH) }}
    >
      <View
        style={{
          width: pm(40),
          height: pm(20),
          borderRadius: pm(20),
          backgroundColor: isOn ? data.activeBgColor : data.bgColor,
          transform,
        }}
      >
        <View
          style={{
            position: 'absolute',
            top: pm(2),
            left: pm(places[isOn ? 1 : 0]),
            width: pm(16),
            height: pm(16),
            borderRadius: pm(18),
            backgroundColor: colors.card,
          }}
        />
      </View>
    </View>
  );
}

export function ToggleSwitch(props: ToggleSwitchProps) {
  return <Track data={props} places={[1, 21]} />;
}
ToggleSwitch.displayName = 'Pivorac168615';

/** The same switch with its knob inset evenly, and a size of its own. */
export function SizedToggleSwitch(props: ToggleSwitchProps & { size?: string }) {
  return <Track data={props} places={[2, 22]} transform={props.size} />;
}
SizedToggleSwitch.displayName = 'Pivorac191300';
