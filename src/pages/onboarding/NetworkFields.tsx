import { useState } from 'react';

import { Picker } from '#/components';
import { colors } from '#/kit/colors';
import { type Handler, NativeInput, PivoracImage, Text, type ValueEvent, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { type NetworkFormState } from './networkForm';

export interface NetworkPickerProps {
  state: Pick<NetworkFormState, 'wifi_options' | 'ssidBind' | 'ssid'>;
  /** While nothing is chosen. */
  placeholder: string;
  onChoose: Handler<ValueEvent<number>>;
}

const useRow = () => {
  const { pm } = useResizeContext();
  return {
    flexDirection: 'row',
    alignItems: 'center',
    height: pm(46),
    gap: pm(8),
    paddingHorizontal: pm(14),
    borderRadius: pm(10),
    backgroundColor: colors.page,
  } as const;
};

export function NetworkPicker({ state, placeholder, onChoose }: NetworkPickerProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <Picker
      range={state.wifi_options.map(({ label }) => t(label))}
      value={state.ssidBind}
      onChange={onChoose}
      accessibilityLabel={t(placeholder)}
      style={useRow()}
    >
      <Text
        numberOfLines={1}
        style={{ flex: 1, color: state.ssid ? colors.text : colors.placeholder, fontSize: pm(14) }}
      >
        {state.ssid || t(placeholder)}
      </Text>
      <PivoracImage src="drop-down" style={{ width: pm(12), height: pm(12) }} />
    </Picker>
  );
}

export interface PasswordFieldProps {
  value: string;
  onChange: Handler<ValueEvent<string>>;
  onConfirm: Handler<object>;
}

/** The password of the home network, hidden until its button is tapped. */
export function PasswordField({ value, onChange, onConfirm }: PasswordFieldProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [isShown, setShown] = useState<boolean>();
  return (
    <View style={useRow()}>
      <NativeInput
        value={value}
        password={!isShown}
        focus={isShown !== undefined}
        placeholder={t('请输入WIFI密码')}
        style={{ flex: 1, height: '100%', fontSize: pm(14) }}
        onChange={onChange}
        onConfirm={onConfirm}
      />
      <View
        accessibilityLabel={t(isShown ? '隐藏密码' : '显示密码')}
        onClick={() => setShown(!isShown)}
        style={{ padding: pm(8), marginRight: -pm(8) }}
      >
        <PivoracImage src={isShown ? 'eye' : 'eye-off'} style={{ width: pm(18), height: pm(18) }} />
      </View>
    </View>
  );
}
