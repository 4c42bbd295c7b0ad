import { type ReactNode, useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { globalEvents } from '#/kit/events';

import { type Handler } from './events';

interface ContainerProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Once at the app's root: pans, pinches and drags work only below it. */
export function GestureRoot({ style, ...rest }: ContainerProps) {
  return <GestureHandlerRootView style={[styles.root, style]} {...rest} />;
}

const styles = StyleSheet.create({
  // Text is there to be read and tapped, not marked; what may be copied says so itself.
  root: { flex: 1, userSelect: 'none' },
});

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
