import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { NativeInput, type TapEvent, Text, View } from '#/kit/elements';

import { type Print } from './Gallery';

export function Presses({ print }: { print: Print }) {
  const [hasButton, setHasButton] = useState(true);
  const tell = (name: string) => (event: TapEvent) => void print(name, event.currentTarget.dataset);
  return (
    <>
      <View
        style={styles.card}
        dataset={{ id: 7 }}
        onClick={tell('card click')}
        onLongPress={tell('card long press')}
        onPressOut={tell('card press out')}
      >
        <Text>card</Text>
        <View style={styles.button} pressedStyle={styles.pressed} catchClick={tell('inner click')}>
          <Text>inner</Text>
        </View>
        <NativeInput placeholder="field" style={styles.field} />
      </View>
      <View style={styles.button} onClick={tell('slow click')}>
        <Text>no long press</Text>
      </View>
      {hasButton && (
        <View
          style={styles.button}
          onLongPress={() => setHasButton(false)}
          onPressOut={tell('gone press out')}
        >
          <Text>goes away</Text>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { margin: 16, padding: 16, gap: 12, borderRadius: 14, backgroundColor: '#FFFFFF' },
  button: { alignSelf: 'flex-start', margin: 4, padding: 14, borderRadius: 20, backgroundColor: '#FFD355' },
  pressed: { backgroundColor: '#E8E8E8' },
  field: { height: 36, backgroundColor: '#F8F8F8' },
});
