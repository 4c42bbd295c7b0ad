import { useState } from 'react';

import { RecordingTimeline } from '#/components/RecordingTimeline';
import { Text, View } from '#/kit/elements';
import { chinaDay, DAY, type Video } from '#/records';

import { type Print } from './Gallery';

const yesterday = chinaDay(Date.now() - DAY);
const recordings = [
  ['22:50', '23:10'],
  ['23:35', '23:40'],
  ['23:40', '23:45'],
].map(([start, end], id) => {
  const data = { start_time: `${yesterday}T${start}:00.000`, end_time: `${yesterday}T${end}:00.000` };
  return { id, data } as Video;
});

export function Timeline({ print }: { print: Print }) {
  const [start, setStart] = useState<number>();
  const [shown, setShown] = useState(recordings);
  const loadAnew = () => {
    setStart(undefined);
    setShown([]);
    setTimeout(() => setShown(recordings), 1000);
  };
  return (
    <View style={{ paddingTop: 100 }}>
      <RecordingTimeline
        day={yesterday}
        recordings={shown}
        start={start}
        onRest={({ minute, recording }) => {
          setStart(minute);
          void print('rest', recording?.id ?? 'nowhere');
        }}
      />
      <View onClick={loadAnew}>
        <Text>load anew</Text>
      </View>
    </View>
  );
}
