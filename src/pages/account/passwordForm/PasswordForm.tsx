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

interface PasswordFormProps extends Pick<AccountFormProps, 'heading'> {
  state: PasswordState;
  onChange: (name: FieldName) => Handler<ValueEvent<string>>;
  onFocus: (name: FieldName) => Handler<object>;
  /** The button, and the confirm key after the last field. */
  onSubmit: () => unknown;
  /** Beside the old password. */
  afterOld?: ReactNode;
}

/** Masked fields for a new password, after the old one where the state has it. */
export function PasswordForm({ state, onChange, onFocus, onSubmit, afterOld, heading }: PasswordFormProps) {
  const { t } = useCtrans();
  const shown = fields.filter(({ name }) => state[name] !== undefined);
  return (
    <AccountForm
      heading={heading}
      submitText={t('确定')}
      isReady={shown.every(({ name }) => state[name])}
      onSubmit={onSubmit}
    >
      {shown.map(({ name, placeholder }) => (
        <FieldLine
          key={name}
          password
          value={state[name]}
          placeholder={t(placeholder)}
          isActive={state.focus_input === name}
          onChange={onChange(name)}
          onFocus={onFocus(name)}
          onConfirm={name === 'password2' ? onSubmit : undefined}
          after={name === 'password' && afterOld}
        />
      ))}
    </AccountForm>
  );
}
