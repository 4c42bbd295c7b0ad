import { useRef, useState } from 'react';
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native';

import { appConfigBase } from '#/config/app';
import { getIsSaveLog } from '#/kit/logs';
import { useQconsole } from '#/runtime/api/navigator';

import { Qconsole } from './Qconsole';

/** Movement after which a press drags the button. */
const DRAG = 5;

/** A button above everything, to be dragged out of the way, that opens the debug console. */
export function QconsoleSibling() {
  const [isShown] = useQconsole(getIsSaveLog());
  const [isOpen, setIsOpen] = useState(false);
  const [offset, setOffset] = useState({ x: 0, y: 0 });
  const isDragged = useRef(false);

  const [drag] = useState(() => {
    let last = { x: 0, y: 0 };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        isDragged.current = false;
        last = { x: 0, y: 0 };
        return false;
      },
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) => Math.hypot(dx, dy) > DRAG,
      onPanResponderMove: (_, { dx, dy }) => {
        isDragged.current = true;
        const step = { x: dx - last.x, y: dy - last.y };
        last = { x: dx, y: dy };
        setOffset((old) => ({ x: old.x + step.x, y: old.y + step.y }));
      },
    });
  });

  if (!isShown) return null;
  const { pivoraOnly } = appConfigBase;
  return (
    <View style={styles.layer}>
      {isOpen && <Qconsole />}
      <View
        {...drag.panHandlers}
        style={[styles.place, { transform: [{ translateX: offset.x }, { translateY: offset.y }] }]}
      >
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
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  place: { position: 'absolute', right: 20, bottom: 100, touchAction: 'none' } as object,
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
