import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

/** One line of a card: what it is, and at the right end how it stands. */
export function Fact({ label, value }: { label: string; value?: string | number }) {
  const { pm } = useResizeContext();
  return (
    <View style={{ flexDirection: 'row', gap: pm(12), paddingVertical: pm(3) }}>
      <Text style={{ color: colors.secondary, fontSize: pm(12), lineHeight: pm(18) }}>{label}</Text>
      <Text style={{ flex: 1, color: colors.text, fontSize: pm(12), lineHeight: pm(18), textAlign: 'right' }}>
        {value}
      </Text>
    </View>
  );
}
