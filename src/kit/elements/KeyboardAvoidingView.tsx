import { type ReactNode } from 'react';
import {
  KeyboardAvoidingView as PlainKeyboardAvoidingView,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

export interface KeyboardAvoidingViewProps {
  style?: StyleProp<ViewStyle>;
  pointerEvents?: 'box-none';
  isEnabled?: boolean;
  children?: ReactNode;
}

/** Its content moves up with the keyboard. */
export function KeyboardAvoidingView({ isEnabled = true, ...rest }: KeyboardAvoidingViewProps) {
  return <PlainKeyboardAvoidingView behavior="padding" enabled={isEnabled} {...rest} />;
}
