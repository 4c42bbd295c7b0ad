import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { PivoracImage, Text, View } from '#/kit/elements';
import { type PlaybackStatus, Video, type VideoHandle } from '#/kit/elements/Video';
import { qiniu } from '#/kit/formatters';
import { useResizeContext } from '#/kit/resize';
import { sandbox } from '#/kit/sandbox';
import { useCtrans } from '#/services/translations';

import { PillButton } from './PillButton';

/** What the controls around a clip show and do. */
export interface Clip {
  isPlaying: boolean;
  /** From 0 to 1. */
  progress: number;
  /** Milliseconds; a length of 0 is not known yet. */
  position: number;
  duration: number;
  /** Plays or pauses; at the end it begins again. */
  toggle: () => void;
  /** Moves to a part of the length, and plays on from there. */
  seek: (progress: number) => void;
}

export interface ClipPlayerProps {
  /** Stored key or address of the file. */
  source: string;
  /** Stored key of the picture that stands there until the clip plays. */
  poster?: string;
  /** The picture's place. */
  style?: StyleProp<ViewStyle>;
  rate?: number;
  isLooping?: boolean;
  /** A use for taps on the picture other than playing and pausing. */
  onTap?: () => void;
  /** The controls, rendered after the picture. When the layout changes around it, the clip plays on. */
  children?: (clip: Clip) => ReactNode;
}

const FAST = 3;
/** From this part of its length on, a clip that is started again begins anew. */
const NEAR_END = 0.98;

/** A clip that plays by itself, three times as fast while it is pressed. */
export function ClipPlayer({ source, poster, style, rate = 1, isLooping, onTap, children }: ClipPlayerProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const video = useRef<VideoHandle>(null);
  const [isWanted, setWanted] = useState(true);
  const [isFast, setFast] = useState(false);
  const [hasBegun, setBegun] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [status, setStatus] = useState({ isPlaying: true, position: 0, duration: 0 });
  const { isPlaying, position, duration } = status;
  const progress = duration ? Math.min(1, position / duration) : 0;

  const report = ({ isLoaded, hasFailed, isPlaying, positionMillis, durationMillis }: PlaybackStatus) => {
    if (hasFailed) setFailed(true);
    if (hasFailed || !isLoaded) return;
    setStatus((old) => ({ isPlaying, position: positionMillis, duration: durationMillis ?? old.duration }));
    if (positionMillis > 0) setBegun(true);
  };
  const playFrom = (next: number) => {
    setWanted(true);
    setStatus({ ...status, position: next, isPlaying: true });
    video.current?.playFromPositionAsync(next).catch(() => {});
  };
  const clip: Clip = {
    isPlaying,
    progress,
    position,
    duration,
    toggle() {
      if (progress >= NEAR_END && !isLooping) return playFrom(0);
      setWanted(!isPlaying);
      const change = isPlaying ? video.current?.pauseAsync() : video.current?.playAsync();
      change?.catch(() => {});
    },
    seek: (next) => playFrom(next * duration),
  };

  return (
    <>
      <View
        style={[styles.picture, style]}
        accessibilityLabel={t(isPlaying ? '暂停' : '播放')}
        onClick={onTap ?? clip.toggle}
        onLongPress={() => setFast(true)}
        onPressOut={() => setFast(false)}
        // The picture is watched while it is pressed.
        pressedStyle={null}
      >
        {!hasFailed && (
          <Video
            source={sandbox('Video', () => qiniu(source))}
            style={styles.video}
            shouldPlay={isWanted}
            rate={isFast ? FAST : rate}
            isLooping={isLooping}
            progressUpdateInterval={250}
            onRef={(handle) => (video.current = handle)}
            onZolappPlaybackStatusUpdate={report}
          />
        )}
        {!!poster && !hasBegun && (
          <PivoracImage src={poster} fop="e,640,480" contentFit="contain" style={styles.video} />
        )}
        {hasFailed && (
          <PillButton text={t('刷新')} width={100} height={32} onClick={() => setFailed(false)} />
        )}
        {!hasFailed && !isPlaying && !onTap && (
          <View style={[styles.mark, { width: pm(56), height: pm(56) }]}>
            <PivoracImage src="play" style={{ width: pm(28), height: pm(28), marginLeft: pm(3) }} />
          </View>
        )}
        {isFast && <FastMark />}
      </View>
      {children?.(clip)}
    </>
  );
}

/** Tells that the clip runs faster while it is pressed. */
function FastMark() {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <View style={[styles.fast, { top: pm(16), height: pm(28), paddingHorizontal: pm(10), gap: pm(1) }]}>
      {[0, 1, 2].map((index) => (
        <PivoracImage key={index} src="speed-mark" style={{ width: pm(8), height: pm(8) }} />
      ))}
      <Text style={[styles.rate, { fontSize: pm(12) }]}>{FAST}x</Text>
      <Text style={[styles.hint, { fontSize: pm(12) }]}>{t('快进中')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  video: { position: 'absolute', width: '100%', height: '100%' },
  // White alone would be lost on a white cat.
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    backgroundColor: 'rgba(0, 0, 0, 0.35)',
  },
  fast: {
    position: 'absolute',
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 999,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  rate: { marginLeft: 4, color: '#FFD142' },
  hint: { marginLeft: 4, color: '#FFFFFF' },
});
