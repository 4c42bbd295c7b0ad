import { useState } from 'react';

import { ShakingCtn } from '#/components/ShakingCtn';
import { Text, View } from '#/kit/elements';
import { PinchPanArea } from '#/kit/gestures/PinchPanArea';

import { type Print } from './Gallery';

const rounded = (event: object) =>
  Object.fromEntries(
    Object.entries(event).map(([name, value]) => [name, Math.round(Number(value) * 10) / 10]),
  );

export function Gestures({ print }: { print: Print }) {
  const [isShake, setShake] = useState(false);
  return (
    <>
      <PinchPanArea
        style={{ height: 270, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFF1C6' }}
        onPanEvent={(event) => print('pan', rounded(event))}
        onPinchEvent={(event) => print('pinch', rounded(event))}
      >
        <Text>drag and pinch</Text>
      </PinchPanArea>
      <View onClick={() => setShake(!isShake)}>
        <Text>shake</Text>
      </View>
      <ShakingCtn isShake={isShake} containerStyle={{ alignSelf: 'center', padding: 20 }}>
        <Text>card</Text>
      </ShakingCtn>
    </>
  );
}
