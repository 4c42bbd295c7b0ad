import { type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { type InputProps, NativeInput, View } from '#/kit/elements';

export interface TextFieldProps extends Pick<
  InputProps,
  'placeholder' | 'placeholderTextColor' | 'type' | 'confirmType' | 'maxLength'
> {
  value?: string | number | null;
  containerStyle?: StyleProp<ViewStyle>;
  valueInputStyle?: StyleProp<TextStyle>;
  /** The whole text, at every change. */
  onChange?: (text: string) => unknown;
  /** At the confirm key and at the end of editing, so it can come twice. */
  onComfirm?: (event: object) => unknown;
}

/** A line of text. */
export function TextField({
  value = null,
  confirmType = 'done',
  containerStyle,
  valueInputStyle,
  onChange,
  onComfirm,
  ...input
}: TextFieldProps) {
  const confirm = () => onComfirm?.({});
  return (
    <View style={containerStyle}>
      <NativeInput
        {...input}
        value={value}
        confirmType={confirmType}
        style={valueInputStyle}
        onChange={({ detail }) => onChange?.(detail.value)}
        onConfirm={confirm}
        onBlur={confirm}
      />
    </View>
  );
}
TextField.displayName = 'Pivorac168610';
