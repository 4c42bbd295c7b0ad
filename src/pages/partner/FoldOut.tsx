import { Children, type ReactNode } from 'react';

import { MenuRow, SettingsCard } from '#/components';
import { PivoracImage, type TapEvent, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

export interface FoldOutProps {
  title: string;
  isOpen: boolean;
  onToggle: (event?: TapEvent) => unknown;
  /** Rows that stand indented under the title while it is open. */
  children: ReactNode;
}

export function FoldOut({ title, isOpen, onToggle, children }: FoldOutProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const mark = (
    <PivoracImage
      src={isOpen ? 'fold-close' : 'fold-open'}
      accessibilityLabel={t(isOpen ? '收起' : '展开')}
      style={{ width: pm(20), height: pm(20) }}
    />
  );
  return (
    <SettingsCard>
      <MenuRow label={title} value={mark} arrow={false} onClick={onToggle} />
      {isOpen && Children.map(children, (row) => <View style={{ paddingLeft: pm(14) }}>{row}</View>)}
    </SettingsCard>
  );
}
