import { PivoracImage, Text, View } from '#/kit/elements';
import { colors } from '#/kit/colors';
import { useResizeContext } from '#/kit/resize';
import { type DeviceMember, type DeviceMemberData } from '#/records';
import { useCtrans } from '#/services/translations';

/** Days after which a new desiccant is due. */
export type Cycle = DeviceMemberData['dryer_config'];
export const cycles: Record<Cycle, string> = { 15: '15天（适用于南方）', 28: '28天（适用于北方）' };

/** The cycle by which a membership counts; a new one may have none of its own. */
export const cycleOf = ({ data }: DeviceMember): Cycle => (data.dryer_config === '15' ? '15' : '28');

interface CycleRowsProps {
  value: Cycle | null;
  /** The handler of each row. */
  choose: (cycle: Cycle) => () => unknown;
}

export function CycleRows({ value, choose }: CycleRowsProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (Object.keys(cycles) as Cycle[]).map((cycle, index) => {
    const isChosen = cycle === value;
    return (
      <View
        key={cycle}
        accessibilityRole="radio"
        accessibilityState={{ checked: isChosen }}
        onClick={choose(cycle)}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
          height: pm(50),
          marginHorizontal: pm(14),
          paddingHorizontal: pm(6),
          borderTopWidth: index && 1,
          borderTopColor: colors.hairline,
        }}
      >
        <Text style={{ color: isChosen ? colors.text : colors.caption, fontSize: pm(14) }}>
          {t(cycles[cycle])}
        </Text>
        {isChosen && <PivoracImage src="check" style={{ width: pm(18), height: pm(18) }} />}
      </View>
    );
  });
}
