import { type ReactNode } from 'react';

import { colors } from '#/kit/colors';
import {
  type Handler,
  type InputProps,
  NativeInput,
  PivoracImage,
  type TapEvent,
  Text,
  type ValueEvent,
  View,
} from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { type ResendState } from '#/runtime/resendCountdown';
import { useCtrans } from '#/services/translations';

import { ClearButton } from './ClearButton';
import { Picker } from './Picker';

export interface FieldLineProps extends InputProps {
  /** Darkens the rule under the line. */
  isActive?: boolean;
  before?: ReactNode;
  after?: ReactNode;
  /** Shows a clear button that calls it. */
  onClear?: Handler<TapEvent>;
}

/** One line of a form: a field over a thin rule, with room at both ends. */
export function FieldLine({ isActive, before, after, onClear, ...input }: FieldLineProps) {
  const { pm } = useResizeContext();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        height: pm(46),
        borderBottomWidth: 1,
        borderBottomColor: isActive ? colors.text : '#E8E8E8',
      }}
    >
      {before}
      <NativeInput cursorColor="#FFD142" style={{ flex: 1, height: '100%', fontSize: pm(14) }} {...input} />
      {onClear && <ClearButton onClick={onClear} />}
      {after}
    </View>
  );
}

export interface TextButtonProps {
  text: string;
  color?: string;
  onClick?: Handler<TapEvent>;
}

/** Words at the end of a line that do something. */
export function TextButton({ text, color = colors.text, onClick }: TextButtonProps) {
  const { pm } = useResizeContext();
  return (
    <View onClick={onClick} style={{ alignSelf: 'stretch', justifyContent: 'center', paddingLeft: pm(12) }}>
      <Text style={{ color, fontSize: pm(12), lineHeight: pm(20) }}>{text}</Text>
    </View>
  );
}

const countryCodes = ['+86', '+00'];

export interface PhoneLineProps extends Omit<FieldLineProps, 'before' | 'after' | 'placeholder'> {
  /** Position of the chosen country code; without it the line has none. */
  range?: number;
  onPickRange?: Handler<ValueEvent<number>>;
}

/** The line for a mobile number. */
export function PhoneLine({ range, onPickRange, ...line }: PhoneLineProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <FieldLine
      {...line}
      placeholder={t('请输入手机号码')}
      before={
        range !== undefined && (
          <>
            <Picker
              range={countryCodes}
              value={range}
              onChange={onPickRange}
              accessibilityLabel={t('国家或地区代码')}
              style={{ flexDirection: 'row', alignItems: 'center', height: '100%', gap: pm(4) }}
            >
              <Text style={{ color: colors.text, fontSize: pm(14) }}>{countryCodes[range]}</Text>
              <PivoracImage src="drop-down" style={{ width: pm(10), height: pm(10) }} />
            </Picker>
            <View
              style={{ width: 1, height: pm(14), marginHorizontal: pm(10), backgroundColor: '#E8E8E8' }}
            />
          </>
        )
      }
    />
  );
}

export interface CodeLineProps extends Omit<FieldLineProps, 'before' | 'after' | 'placeholder' | 'type'> {
  resend: ResendState;
  onSend: Handler<TapEvent>;
}

/** The line for the code that a text message brings, with the button that has one sent. */
export function CodeLine({ resend: { sending, timeout }, onSend, ...line }: CodeLineProps) {
  const { t } = useCtrans();
  return (
    <FieldLine
      {...line}
      type="number"
      placeholder={t('请输入验证码')}
      after={
        <TextButton
          text={sending ? `${timeout}${t('s后重新发送')}` : t('获取验证码')}
          color={sending ? colors.caption : undefined}
          onClick={onSend}
        />
      }
    />
  );
}
