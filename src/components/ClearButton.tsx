import { type Handler, PivoracImage, type TapEvent, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

/** The cross that empties a field. With the keyboard the field itself does that, so the Tab key passes it by. */
export function ClearButton({ onClick }: { onClick: Handler<TapEvent> }) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <View
      accessibilityLabel={t('清空')}
      focusable={false}
      onClick={onClick}
      style={{ alignSelf: 'stretch', justifyContent: 'center', paddingLeft: pm(10) }}
    >
      <PivoracImage src="clear" style={{ width: pm(20), height: pm(20) }} />
    </View>
  );
}
