import { PivoracImage, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { TITLE_BAR } from '#/kit/styles';
import { useCtrans } from '#/services/translations';

export interface BackArrowProps {
  /** Name of a packaged picture, or a stored key. */
  icon?: string;
  color?: string;
  onClick: () => unknown;
}

/** The way back, at the left end of whatever bar holds it. It may have taken the place of "取消". */
export function BackArrow({ icon = 'back', color, onClick }: BackArrowProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <View
      key={icon}
      kind={icon}
      accessibilityLabel={t('返回')}
      onClick={onClick}
      style={{ position: 'absolute', left: pm(7), top: 0, bottom: 0, zIndex: 1, justifyContent: 'center' }}
    >
      <PivoracImage
        src={icon}
        color={color}
        style={{ width: pm(TITLE_BAR.arrow), height: pm(TITLE_BAR.arrow) }}
      />
    </View>
  );
}
