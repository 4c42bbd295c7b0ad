import { useLayoutEffect, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';

import { Text } from '#/kit/elements';
import { globalEvents } from '#/kit/events';

import { LOADING_EVENT } from './requests';
import { useFade } from './useFade';

/** Work that is done before this would only make the screen flicker. */
const UNSEEN_MS = 200;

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
  const opacity = useFade(text !== null, 100, 0, UNSEEN_MS);
  if (text === null) return null;
  return (
    <View collapsable={false} style={styles.layer}>
      <Animated.View style={[styles.box, { opacity }]}>
        <ActivityIndicator size="large" color="#FFF" />
        {text !== '' && <Text style={styles.text}>{text}</Text>}
      </Animated.View>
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
