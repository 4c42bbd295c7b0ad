import { colors } from '#/kit/colors';
import { type Handler, PivoracImage, type TapEvent, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

/** A feeder that was found. */
export function FeederRow({ name, onClick }: { name: string; onClick: Handler<TapEvent> }) {
  const { pm } = useResizeContext();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: pm(12),
        height: pm(72),
        marginBottom: pm(10),
        paddingHorizontal: pm(14),
        borderRadius: pm(10),
        backgroundColor: colors.page,
      }}
      onClick={onClick}
    >
      <PivoracImage src="feeder" style={{ width: pm(48), height: pm(48) }} />
      <Text numberOfLines={1} style={{ flex: 1, color: colors.text, fontSize: pm(15), fontWeight: 'bold' }}>
        {name}
      </Text>
      <PivoracImage src="row-arrow" style={{ width: pm(16), height: pm(16) }} />
    </View>
  );
}
