import { PillButton, type PillButtonProps } from '#/components';
import { View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

/** Design units that a list leaves free at its end for the button over it. */
export const FLOATING_ROOM = 58;

/** The button that adds an entry to the list under it. */
export function FloatingButton(props: Pick<PillButtonProps, 'text' | 'onClick'>) {
  const { pm } = useResizeContext();
  return (
    <View
      pointerEvents="box-none"
      style={{ position: 'absolute', left: 0, right: 0, bottom: pm(14), alignItems: 'center' }}
    >
      <PillButton {...props} width={160} style={{ boxShadow: '0 4px 12px #00000026' }} />
    </View>
  );
}
