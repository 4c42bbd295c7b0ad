import { type ReactNode, useEffect, useRef } from 'react';
import {
  KeyboardAvoidingView as PlainKeyboardAvoidingView,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { globalEvents } from '#/kit/events';

import { type Handler } from './events';

interface ContainerProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Its content moves up with the keyboard. */
export function KeyboardAvoidingView(props: ContainerProps) {
  return <PlainKeyboardAvoidingView behavior="padding" {...props} />;
}

/** Once at the app's root: pans, pinches and drags work only below it. */
export function GestureRoot(props: ContainerProps) {
  return <GestureHandlerRootView {...props} />;
}

export interface NativeEventProxyProps {
  eventName: string;
  onChange: Handler<Record<string, unknown>>;
}

/** Passes on an event of the phone for as long as it is mounted. Draws nothing. */
export function NativeEventProxy({ eventName, onChange }: NativeEventProxyProps) {
  const handler = useRef(onChange);
  useEffect(() => {
    handler.current = onChange;
  });
  useEffect(() => globalEvents.on(eventName, (event) => void handler.current(event)), [eventName]);
  return null;
}
