import { PillButton } from '#/components';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { StepPage } from './StepPage';

const results = {
  home: { picture: 'connect-ok', text: '设备连接成功', hint: '' },
  missing: {
    picture: 'connect',
    text: '设备尚未上线',
    hint: '如果设备长时间未上线，请检查WIFI密码后重试',
  },
  failed: { picture: 'connect-failed', text: '设备连接失败', hint: '' },
} as const;

export interface ResultStepProps {
  result: keyof typeof results;
  /** Each button shows where it does something. */
  onRetry?: false | (() => unknown);
  onDone?: false | (() => unknown);
}

/** The last step, when it is over: what has become of the feeder. */
export function ResultStep({ result, onRetry, onDone }: ResultStepProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const { picture, text, hint } = results[result];
  return (
    <StepPage
      step={4}
      heading={t('4.连接设备')}
      hint={t('请将路由器、设备、手机尽量靠近')}
      footer={
        <View style={{ flexDirection: 'row', gap: pm(12) }}>
          {onRetry && (
            <PillButton
              text={t('重试')}
              look={onDone ? 'quiet' : 'strong'}
              style={{ flex: 1 }}
              onClick={onRetry}
            />
          )}
          {onDone && <PillButton text={t('完成')} style={{ flex: 1 }} onClick={onDone} />}
        </View>
      }
    >
      <View style={{ alignItems: 'center', marginTop: pm(40), gap: pm(16) }}>
        <PivoracImage src={picture} style={{ width: pm(220), height: pm(220) }} />
        <Text style={{ color: colors.text, fontSize: pm(16), fontWeight: '600' }}>{t(text)}</Text>
        {!!hint && (
          <Text style={{ marginTop: pm(24), color: colors.caption, fontSize: pm(12), textAlign: 'center' }}>
            {t(hint)}
          </Text>
        )}
      </View>
    </StepPage>
  );
}
