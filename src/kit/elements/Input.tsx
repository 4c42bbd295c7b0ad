import { NavigationContext } from '@react-navigation/native';
import { type Ref, use, useEffect, useImperativeHandle, useRef, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
} from 'react-native';

import { colors } from '#/kit/colors';
import { useComposition } from '#/kit/gestures/useComposition';
import { textFont } from '#/kit/styles';

import { type Handler, isLeft, valueEvent, type ValueEvent } from './events';

const keyboards = { text: 'default', number: 'numeric', decimal: 'decimal-pad' } as const;

export interface InputProps {
  /** If the prop is present, the field is controlled; otherwise it keeps its own text. */
  value?: string | number | null;
  placeholder?: string;
  placeholderTextColor?: string;
  /** Only chooses the keyboard: "number" is for whole numbers, "decimal" has a point. */
  type?: keyof typeof keyboards;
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

const asText = (value: InputProps['value']) =>
  value === undefined || value === null || Number.isNaN(value) ? '' : String(value);

/** A text on its way to the page: it shows until the page's handler has run or the page's own text has changed. */
interface Draft {
  text: string;
  over: string;
}

function Field({ more, ...props }: InputProps & { more?: TextInputProps }) {
  const { onChange, onFocus, onBlur, onConfirm, focus = false, maxLength, cursorColor, ref } = props;
  const navigation = use(NavigationContext);
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => field.current!, []);
  useEffect(() => {
    if (focus) field.current!.focus();
  }, [focus]);

  const isControlled = 'value' in props;
  const [own, setOwn] = useState('');
  const pageText = isControlled ? asText(props.value) : own;
  const [draft, setDraft] = useState<Draft>();

  const report = (text: string) => {
    const mine = { text, over: pageText };
    setDraft(mine);
    if (!isControlled) setOwn(text);
    void Promise.resolve(onChange?.(valueEvent(text))).finally(() =>
      setDraft((latest) => (latest === mine ? undefined : latest)),
    );
  };
  const isComposing = useComposition(field, (text) => report(text.slice(0, maxLength)));
  const shown = draft && (isComposing.current || draft.over === pageText) ? draft.text : pageText;

  return (
    <TextInput
      ref={field}
      value={shown}
      onChangeText={(text) => (isComposing.current ? setDraft({ text, over: pageText }) : report(text))}
      onFocus={(event) => void onFocus?.(event)}
      onBlur={(event) => void onBlur?.(event)}
      onSubmitEditing={(event) => isLeft(navigation) || void onConfirm?.(event)}
      placeholder={props.placeholder}
      placeholderTextColor={props.placeholderTextColor ?? colors.placeholder}
      keyboardType={keyboards[props.type ?? 'text']}
      secureTextEntry={props.password}
      editable={!props.disabled}
      maxLength={maxLength}
      cursorColor={cursorColor}
      returnKeyType={props.confirmType ?? 'done'}
      autoComplete="off"
      spellCheck={false}
      allowFontScaling={false}
      accessibilityLabel={props.accessibilityLabel}
      testID={props.testID}
      style={[
        styles.field,
        props.style,
        isWeb && ({ outlineStyle: 'none', caretColor: cursorColor } as object),
      ]}
      {...more}
    />
  );
}

export function NativeInput(props: InputProps) {
  return <Field {...props} />;
}

export interface TextareaProps extends InputProps {
  rows?: number;
  /** Has no effect. */
  minLength?: number;
}

export function NativeTextarea({ rows, minLength: _minLength, ...rest }: TextareaProps) {
  return <Field {...rest} more={{ multiline: true, numberOfLines: rows, textAlignVertical: 'top' }} />;
}

const isWeb = Platform.OS === 'web';
const styles = StyleSheet.create({
  field: { ...textFont, padding: 0, minWidth: 0, color: colors.text, fontSize: 14 },
});
