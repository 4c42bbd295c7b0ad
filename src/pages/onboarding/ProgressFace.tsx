import { ProgressRing } from '#/components';
import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

/** A ring with its percentage in the middle, and a line of text under that. */
export function ProgressFace({ progress, caption }: { progress: number; caption: string }) {
  const { pm } = useResizeContext();
  return (
    <View style={{ alignItems: 'center', justifyContent: 'center', marginTop: pm(40) }}>
      <ProgressRing value={progress} radius={180} swidth={30} color="#58D092" bgColor={colors.page} />
      <View style={{ position: 'absolute', alignItems: 'center' }}>
        <Text style={{ color: colors.text, fontSize: pm(44), fontWeight: '600' }}>
          {progress}
          <Text style={{ color: colors.caption, fontSize: pm(16) }}>%</Text>
        </Text>
        <Text style={{ color: colors.caption, fontSize: pm(12) }}>{caption}</Text>
      </View>
    </View>
  );
}
