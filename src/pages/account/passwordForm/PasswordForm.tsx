import { type ReactNode } from 'react';

import { FieldLine } from '#/components';
import { type Handler, type ValueEvent } from '#/kit/elements';
import { useCtrans } from '#/services/translations';

import { AccountForm, type AccountFormProps } from '../AccountForm';
import { type FieldName, type PasswordState } from './actions';

const fields = [
  { name: 'password', placeholder: '旧密码' },
  { name: 'password1', placeholder: '新密码（6-18位字符，字母+数字）' },
  { name: 'password2', placeholder: '再次输入' },
] as const;

interface PasswordFormProps extends Pick<AccountFormProps, 'heading' | 'onSubmit'> {
  state: PasswordState;
  onChange: (name: FieldName) => Handler<ValueEvent<string>>;
  onFocus: (name: FieldName) => Handler<object>;
  /** Beside the old password. */
  afterOld?: ReactNode;
}

/** Masked fields for a new password, after the old one where the state has it. */
export function PasswordForm({ state, onChange, onFocus, afterOld, ...form }: PasswordFormProps) {
  const { t } = useCtrans();
  const shown = fields.filter(({ name }) => state[name] !== undefined);
  return (
    <AccountForm {...form} submitText={t('确定')} isReady={shown.every(({ name }) => state[name])}>
      {shown.map(({ name, placeholder }) => (
        <FieldLine
          key={name}
          password
          value={state[name]}
          placeholder={t(placeholder)}
          isActive={state.focus_input === name}
          onChange={onChange(name)}
          onFocus={onFocus(name)}
          after={name === 'password' && afterOld}
        />
      ))}
    </AccountForm>
  );
}
