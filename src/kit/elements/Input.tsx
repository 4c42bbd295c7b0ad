import { type Ref } from 'react';
import { type StyleProp, TextInput, type TextStyle } from 'react-native';

import { type Handler, valueEvent, type ValueEvent } from './events';

export interface InputProps {
  /** Given at all, the field shows it and nothing else; without it the field keeps its own text. */
  value?: string | number | null;
  placeholder?: string;
  placeholderTextColor?: string;
  /** "number" only chooses the keyboard. */
  type?: 'text' | 'number';
  password?: boolean;
  /** Takes the focus when it turns true. */
  focus?: boolean;
  maxLength?: number;
  cursorColor?: string;
  /** Label of the keyboard's confirm key. */
  confirmType?: 'done' | 'go' | 'next' | 'search' | 'send';
  disabled?: boolean;
  style?: StyleProp<TextStyle>;
  onChange?: Handler<ValueEvent<string>>;
  onFocus?: Handler<object>;
  onBlur?: Handler<object>;
  onConfirm?: Handler<object>;
  ref?: Ref<TextInput>;
  testID?: string;
  accessibilityLabel?: string;
}

export function NativeInput({ value, onChange, type: _type, ...rest }: InputProps) {
  return (
    <TextInput
      value={value === undefined ? undefined : String(value ?? '')}
      onChangeText={(text) => void onChange?.(valueEvent(text))}
      {...rest}
    />
  );
}

export interface TextareaProps extends InputProps {
  rows?: number;
  /** Has no effect. */
  minLength?: number;
}

export function NativeTextarea({ rows: _rows, minLength: _minLength, ...rest }: TextareaProps) {
  return <NativeInput {...rest} />;
}
