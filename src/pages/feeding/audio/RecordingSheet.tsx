/*
 * Draws the sheet for recording a clip, with one of two looks picked by recording: a hint with a
 * start button, or the seconds so far and a ring around a stop button. It keeps no time itself;
 * count and ring both follow record_seconds from the state.
 */
import { BottomSheet, ProgressRing } from '#/components';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { twoDigits } from '#/records';

import { type Page } from './styles';

/** Beyond the longest recording, so that the ring never closes before it ends. */
const FULL_RING_SECONDS = 15;

/**
 * The ring takes a percentage: 6 seconds give 6 / 15 * 100 = 40. The minute of the count is a
 * fixed 0, which holds for recordings below 60 seconds. Cancelling runs func9 in both looks, so it
 * can be called while a recording goes on.
 */
export function RecordingSheet({ state, s, t, bind }: Page) {
  const { record_pop, recording, record_seconds } = state;
  return (
    <BottomSheet visible={record_pop} onCancel={bind('Modal1:onValueChange:func9:')}>
      {recording ? (
        <View style={s.recorder}>
          <View style={s.count}>
            <PivoracImage src="sound-wave" color={colors.caption} style={s.wave} />
            <Text style={s.countText}>0:{twoDigits(record_seconds)}</Text>
            <PivoracImage src="sound-wave" color={colors.caption} style={s.wave} />
          </View>
          <View
            style={s.recordButton}
            accessibilityLabel={t('停止录音')}
            onClick={bind('View20:onClick:func12:')}
          >
            <View style={s.ring}>
              <ProgressRing value={(record_seconds / FULL_RING_SECONDS) * 100} radius={75} swidth={4} />
            </View>
            <PivoracImage src="record-stop" style={s.recordIcon} />
          </View>
        </View>
      ) : (
        <View style={s.recorder}>
          <Text style={s.recorderText}>{t('点击录音')}</Text>
          <View
            style={s.recordButton}
            accessibilityLabel={t('点击录音')}
            onClick={bind('View19:onClick:func11:')}
          >
            <PivoracImage src="record-start" style={s.recordIcon} />
          </View>
        </View>
      )}
    </BottomSheet>
  );
}
