import { useEffect, useLayoutEffect, useRef, useState } from 'react';

import { adjustable } from '#/kit/adjustable';
import { colors } from '#/kit/colors';
import { PivoracImage, type ScrollHandle, ScrollView, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { chinaDay, chinaTime, clockAt, momentOf, type Video } from '#/records';
import { useCtrans } from '#/services/translations';

/** Where the cursor stands: the minute of the day, and the recording there, or nothing between two of them. */
export interface TimelinePlace {
  minute: number;
  recording?: Video;
}

export interface RecordingTimelineProps {
  /** Such as `2027-03-07`. */
  day: string;
  recordings: readonly Video[];
  /** The minute at which it opens, also when the page comes back into view; without it the last recording. */
  start?: number;
  /** Half a second after the last movement. */
  onRest: (place: TimelinePlace) => unknown;
  onMove?: () => unknown;
}

const HALF_HOUR_DU = 106.5;
const REST_MS = 500;
const MINUTE = 60_000;

/** Timeline of one day, dragged under a fixed cursor; today's ends now. */
export function RecordingTimeline({ day, recordings, start, onRest, onMove }: RecordingTimelineProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [width, setWidth] = useState(0);
  const [{ minute, recording: shown }, setPlace] = useState<TimelinePlace>({ minute: 0 });
  const view = useRef<ScrollHandle>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(rest.current), []);

  const halfHour = pm(HALF_HOUR_DU);
  const minutesOf = (time: string) => (momentOf(time) - momentOf(day)) / MINUTE;
  const placeOf = (minutes: number) => (minutes * halfHour) / 30;
  const length = day === chinaDay() ? minutesOf(chinaTime()) : 24 * 60;

  const isReady = width > 0 && recordings.length > 0;

  /** The page comes back into view, and the timeline to its place: what was on there goes on. */
  const isReturning = useRef(false);
  const choose = useRef((_place: number) => {});
  useLayoutEffect(() => {
    choose.current = (place) => {
      // While another page covers it, or the recordings of another day are still to come, nobody has chosen a place.
      if (!isReady) return;
      const now = Math.round((place * 30) / halfHour);
      const recording = recordings.find(
        ({ data }) => Math.floor(minutesOf(data.start_time)) <= now && now < minutesOf(data.end_time),
      );
      const isThere = isReturning.current && now === minute && recording?.id === shown?.id;
      isReturning.current = false;
      if (isThere) return;
      setPlace({ minute: now, recording });
      void onRest({ minute: now, recording });
    };
  });

  function restAt(place: number) {
    clearTimeout(rest.current);
    rest.current = setTimeout(() => choose.current(place), REST_MS);
  }

  const last = Math.max(...recordings.map(({ data }) => Math.floor(minutesOf(data.start_time))));
  useEffect(() => {
    if (!isReady) return;
    isReturning.current = start === minute;
    const left = placeOf(start ?? last);
    view.current?.scrollTo({ left });
    // Nothing moves when the day before ended at the same minute.
    restAt(left);
    // Later recordings of the same day leave it where the user has dragged it. A phone that turns moves what is near the end.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [day, isReady, width]);

  /** From recording to recording. */
  function onKeyDown({ key }: { key: string }) {
    const starts = recordings.map(({ data }) => Math.floor(minutesOf(data.start_time)));
    const next = {
      ArrowRight: Math.min(...starts.filter((start) => start > minute)),
      ArrowLeft: Math.max(...starts.filter((start) => start < minute)),
    }[key];
    if (next !== undefined && Number.isFinite(next))
      view.current?.scrollTo({ left: placeOf(next), animated: true });
  }
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ height: pm(102), backgroundColor: '#F0F0F0' }}
      {...adjustable({
        name: t('录像时间'),
        min: 0,
        max: length,
        now: minute,
        text: clockAt(minute),
        keys: ['ArrowLeft', 'ArrowRight'],
        onKeyDown,
      })}
    >
      <ScrollView
        ref={view}
        scrollX
        onScroll={({ detail }) => {
          void onMove?.();
          restAt(detail.scrollLeft);
        }}
      >
        <View style={{ width: placeOf(length) + width, height: pm(102) }}>
          {Array.from({ length: Math.floor(length / 30) + 1 }, (_, index) => (
            <View
              key={index}
              style={{
                position: 'absolute',
                top: pm(16),
                left: width / 2 + (index - 0.5) * halfHour,
                width: halfHour,
                alignItems: 'center',
              }}
            >
              <View style={{ width: 1, height: pm(6), backgroundColor: colors.disabled }} />
              <Text style={{ color: colors.caption, fontSize: pm(10), lineHeight: pm(16) }}>
                {clockAt(index * 30)}
              </Text>
            </View>
          ))}
          <View
            style={{
              position: 'absolute',
              top: pm(43),
              left: width / 2,
              width: placeOf(length),
              height: pm(7),
              backgroundColor: '#D8D8D8',
            }}
          >
            {recordings.map(({ id, data }) => (
              <View
                key={id}
                style={{
                  position: 'absolute',
                  left: placeOf(minutesOf(data.start_time)),
                  width: placeOf(minutesOf(data.end_time) - minutesOf(data.start_time)),
                  height: pm(7),
                  backgroundColor: '#58D092',
                }}
              />
            ))}
          </View>
        </View>
      </ScrollView>
      <View
        pointerEvents="none"
        style={{
          position: 'absolute',
          bottom: 0,
          left: width / 2 - 1,
          width: 2,
          height: pm(80),
          backgroundColor: colors.text,
        }}
      />
      {(['back', 'ahead'] as const).map((way) => (
        <View
          key={way}
          pointerEvents="none"
          style={{ position: 'absolute', bottom: pm(17), [way === 'back' ? 'left' : 'right']: pm(67) }}
        >
          <PivoracImage src={`timeline-${way}`} style={{ width: pm(30), height: pm(18) }} />
        </View>
      ))}
    </View>
  );
}
