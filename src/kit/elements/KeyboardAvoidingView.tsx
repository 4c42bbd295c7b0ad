import { HeaderHeightContext } from '@react-navigation/elements';
import { type ReactNode, useContext } from 'react';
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

/** Its content moves up with the keyboard. It begins at the upper edge of its screen, or below the navigator's header. */
export function KeyboardAvoidingView({ isEnabled = true, ...rest }: KeyboardAvoidingViewProps) {
  return (
    <PlainKeyboardAvoidingView
      behavior="padding"
      enabled={isEnabled}
      keyboardVerticalOffset={useContext(HeaderHeightContext)}
      {...rest}
    />
  );
}
