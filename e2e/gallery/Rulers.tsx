import { useState } from 'react';

import { RulerPicker } from '#/components/RulerPicker';
import { Text, View } from '#/kit/elements';

import { type Print } from './Gallery';

export function Rulers({ print }: { print: Print }) {
  const [weight, setWeight] = useState(4.5);
  const choose = (value: number) => {
    setWeight(value);
    void print('kilograms', value);
  };
  return (
    <View style={{ gap: 20, paddingVertical: 20, backgroundColor: '#FFFFFF' }}>
      <RulerPicker
        startValue={0}
        endValue={100}
        converts={10}
        labelInterval={10}
        marginRight={10}
        readValue={weight}
        accessibilityLabel="kilograms"
        scrollEnd={choose}
      />
      <RulerPicker
        startValue={0}
        endValue={23}
        marginRight={40}
        direction="top"
        isDateValue
        readValue={7}
        accessibilityLabel="hours"
      />
      <View onClick={() => setWeight(9.9)}>
        <Text>heavy</Text>
      </View>
    </View>
  );
}
