import { RecordingTimeline } from '#/components/RecordingTimeline';
import { View } from '#/kit/elements';
import { chinaDay, DAY, type Video } from '#/records';

import { type Print } from './Gallery';

const yesterday = chinaDay(Date.now() - DAY);
const recordings = [
  ['00:20', '00:40'],
  ['01:05', '01:10'],
  ['01:10', '01:15'],
].map(([start, end], id) => {
  const data = { start_time: `${yesterday}T${start}:00.000`, end_time: `${yesterday}T${end}:00.000` };
  return { id, data } as Video;
});

export const Timeline = ({ print }: { print: Print }) => (
  <View style={{ paddingTop: 100 }}>
    <RecordingTimeline
      day={yesterday}
      recordings={recordings}
      onRest={({ recording }) => print('rest', recording?.id ?? 'nowhere')}
    />
  </View>
);
