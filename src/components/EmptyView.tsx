import { type ReactNode } from 'react';

import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { OFFLINE } from '#/services/api';
import { useCtrans } from '#/services/translations';

import { PillButton } from './PillButton';

export interface EmptyViewProps {
  /** Packaged picture, by its name. */
  picture?: string;
  /** Design units. */
  pictureWidth?: number;
  pictureHeight?: number;
  text?: string;
  /** In place of a text that is plain: a line with something to tap in it. */
  children?: ReactNode;
  hint?: string;
  buttonText?: string;
  onClick?: () => unknown;
}

/** Stands in the middle of a page or list that has nothing to show. */
export function EmptyView({
  picture = 'empty-list',
  pictureWidth = 120,
  pictureHeight = 120,
  text,
  children,
  hint,
  buttonText,
  onClick,
}: EmptyViewProps) {
  const { pm } = useResizeContext();
  return (
    <View style={{ flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: pm(20) }}>
      <PivoracImage src={picture} style={{ width: pm(pictureWidth), height: pm(pictureHeight) }} />
      {children ?? (
        <Text
          style={{
            marginTop: pm(14),
            color: colors.text,
            fontSize: pm(14),
            fontWeight: 'bold',
            textAlign: 'center',
          }}
        >
          {text}
        </Text>
      )}
      {!!hint && (
        <Text style={{ marginTop: pm(6), color: colors.secondary, fontSize: pm(11), textAlign: 'center' }}>
          {hint}
        </Text>
      )}
      {!!buttonText && (
        <PillButton
          text={buttonText}
          onClick={onClick}
          width={100}
          height={32}
          style={{ marginTop: pm(20) }}
        />
      )}
    </View>
  );
}

/** In place of what could not be loaded: why that is so, and another try. */
export function FailureView({ failure, onRetry }: { failure: string; onRetry: () => unknown }) {
  const { t } = useCtrans();
  return (
    <EmptyView
      picture={failure === OFFLINE ? 'no-network' : undefined}
      text={t(failure)}
      buttonText={t('刷新')}
      onClick={onRetry}
    />
  );
}

/** In place of a page that has no network. */
export function OfflineView({ onRefresh }: { onRefresh: () => unknown }) {
  const { t } = useCtrans();
  return (
    <EmptyView
      picture="no-network"
      pictureWidth={90}
      pictureHeight={99}
      text={t('网络异常')}
      hint={t('请检查您的网络')}
      buttonText={t('刷新')}
      onClick={onRefresh}
    />
  );
}

/** In place of a page whose device could not be loaded, for which the user has been told the reason. */
export function NoDeviceView({ onRefresh }: { onRefresh: () => unknown }) {
  const { t } = useCtrans();
  return <EmptyView text={t('当前设备数据加载错误')} buttonText={t('刷新')} onClick={onRefresh} />;
}
