import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { globalEvents } from '#/kit/events';

import { LOADING_EVENT } from './requests';

/** Holds every touch back while the app is busy. Shows are not counted: one hide ends them all. */
export function LoadingSibling() {
  const [text, setText] = useState<string | null>(null);
  useLayoutEffect(
    () =>
      globalEvents.on(LOADING_EVENT, (isShown: boolean, next?: string) =>
        setText(isShown ? (next ?? '') : null),
      ),
    [],
  );
  if (text === null) return null;
  return (
    <View style={styles.layer}>
      <View style={styles.box}>
        <ActivityIndicator size="large" color="#FFF" />
        {text !== '' && <Text style={styles.text}>{text}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: 120,
    height: 120,
    padding: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  text: { marginTop: 8, color: '#FFF', fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
