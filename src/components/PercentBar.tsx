import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

export interface PercentBarProps {
  /** 0 to 100. */
  value: number;
  /** Writes the percentage under the bar. */
  showPercent?: boolean;
}

/** How far something is, or how much of a whole. */
export function PercentBar({ value, showPercent }: PercentBarProps) {
  const { pm } = useResizeContext();
  const percent = Math.max(0, Math.min(value || 0, 100));
  const bar = { height: pm(7), borderRadius: pm(4) };
  return (
    <View accessibilityRole="progressbar" aria-valuenow={Math.round(percent)} style={{ gap: pm(6) }}>
      <View style={[bar, { overflow: 'hidden', backgroundColor: '#E6E6E6' }]}>
        <View style={[bar, { width: `${percent}%`, backgroundColor: colors.yellow }]} />
      </View>
      {showPercent && (
        <Text style={{ color: colors.secondary, fontSize: pm(12), textAlign: 'center' }}>
          {`${Math.round(percent)}%`}
        </Text>
      )}
    </View>
  );
}
PercentBar.displayName = 'Pivorac180673';
