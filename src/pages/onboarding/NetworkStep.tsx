import { type ReactNode } from 'react';

import { type Handler, PivoracImage, Text, type ValueEvent, View } from '#/kit/elements';
import { colors } from '#/kit/colors';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { type NetworkFormState } from './networkForm';
import { NetworkPicker, PasswordField } from './NetworkFields';
import { StepPage } from './StepPage';

export interface NetworkStepProps {
  state: NetworkFormState;
  placeholder: string;
  onChoose: Handler<ValueEvent<number>>;
  onPassword: Handler<ValueEvent<string>>;
  /** The keyboard's confirm key. */
  onConfirm: Handler<object>;
  footer: ReactNode;
}

/** The third step: which network the feeder is to join. */
export function NetworkStep({
  state,
  placeholder,
  onChoose,
  onPassword,
  onConfirm,
  footer,
}: NetworkStepProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <StepPage step={3} heading={t('3.连接WiFi')} hint={t('支持全频段的WIFI')} footer={footer}>
      <PivoracImage
        src="connect"
        style={{ alignSelf: 'center', width: pm(170), height: pm(170), marginVertical: pm(16) }}
      />
      <View style={{ gap: pm(12) }}>
        <NetworkPicker state={state} placeholder={placeholder} onChoose={onChoose} />
        <PasswordField value={state.password} onChange={onPassword} onConfirm={onConfirm} />
        <Text style={{ color: colors.caption, fontSize: pm(12), lineHeight: pm(18) }}>
          {t('请选择家中的WIFI，并确认密码正确')}
        </Text>
      </View>
    </StepPage>
  );
}
