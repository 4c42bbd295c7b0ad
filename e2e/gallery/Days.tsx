import { useState } from 'react';

import { DayPicker } from '#/components';
import { View } from '#/kit/elements';
import { chinaDay, DAY } from '#/records';

import { type Print } from './Gallery';

const daysAgo = (count: number) => chinaDay(Date.now() - count * DAY);

export function Days({ print }: { print: Print }) {
  const [day, setDay] = useState(chinaDay());
  return (
    <View style={{ padding: 16 }}>
      <DayPicker
        value={day}
        counts={{ [daysAgo(0)]: 1, [daysAgo(1)]: 3, [daysAgo(2)]: 0, [daysAgo(5)]: 2, [daysAgo(9)]: 4 }}
        onChange={(chosen) => {
          setDay(chosen);
          void print('day', chosen);
        }}
      />
    </View>
  );
}
