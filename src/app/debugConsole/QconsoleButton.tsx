/*
 * Floats a small button over the app that opens and closes the debug console and can be dragged
 * elsewhere. The pan gesture moves the offset and notes in a ref that a drag took place; the press
 * handler reads that ref to tell a drag from a press.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { appConfigBase } from '#/config/app';

import { Qconsole } from './Qconsole';

/** Movement after which a press drags the button. */
const DRAG = 5;

/** A button above everything, to be dragged out of the way, that opens the debug console. */
export function QconsoleButton() {
  const [isOpen, setIsOpen] = useState(false);
  const [offset, setOffset] = useState({ x: 0, y: 0 });
  // A ref, since the press handler needs the newest value and no render depends on it. It is reset
  // when a touch begins, so a plain press after a drag works again.
  const isDragged = useRef(false);

  const drag = Gesture.Pan()
    .runOnJS(true)
    .minDistance(DRAG)
    .onBegin(() => (isDragged.current = false))
    .onChange(({ changeX, changeY }) => {
      isDragged.current = true;
      // Changes are added to the previous offset: steps of 4 and then 3 to the right give x = 7.
      setOffset((old) => ({ x: old.x + changeX, y: old.y + changeY }));
    });

  const { pivoraOnly } = appConfigBase;
  return (
    <View style={styles.layer}>
      {isOpen && <Qconsole />}
      <GestureDetector gesture={drag}>
        <View style={[styles.place, { transform: [{ translateX: offset.x }, { translateY: offset.y }] }]}>
          <Pressable
            accessibilityRole="button"
            style={[styles.button, { backgroundColor: pivoraOnly ? '#2196f3' : 'red' }]}
            onPress={() => {
              // The browser clicks at the end of a drag, too.
              if (!isDragged.current) setIsOpen(!isOpen);
            }}
          >
            <Text style={styles.label}>qConsole{pivoraOnly ? '(P)' : '(混)'}</Text>
          </Pressable>
        </View>
      </GestureDetector>
    </View>
  );
}

/**
 * With box-none the layer fills the screen but lets touches beside its children through to the
 * app.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  place: { position: 'absolute', right: 20, bottom: 100 },
  button: {
    width: 85,
    height: 30,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  label: { color: '#FFF', fontSize: 12, userSelect: 'none' },
});
