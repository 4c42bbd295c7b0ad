import { type ReactNode } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { type Handler, type ValueEvent } from './events';
import { View } from './View';

interface Shared {
  /** Shown while true; the modal never closes itself. */
  value: unknown;
  /** Dims what lies behind and takes its touches. */
  mask?: boolean;
  /** Places the content: centred by default, at the bottom with `justifyContent: "flex-end"`. */
  rootStyle?: StyleProp<ViewStyle>;
  /** Lifts the content by the keyboard's height. */
  appendKeyboardHeight?: boolean;
  children?: ReactNode;
}
interface Closable {
  maskClosable: boolean;
  /** The user wants it closed, by a tap on the mask or by the back key; the page's flag decides. */
  onValueChange: Handler<ValueEvent<false>>;
}
interface NotClosable {
  maskClosable?: false;
  onValueChange?: undefined;
}
export type ModalProps = Shared & (Closable | NotClosable);

/** Drawn over the whole screen that holds it, title bar included. The content is made anew at each opening. */
export function Modal({ value, rootStyle, children }: ModalProps) {
  return value ? <View style={rootStyle}>{children}</View> : null;
}
