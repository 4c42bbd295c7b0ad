/*
 * Plays one video and keeps the state that its controls draw from. Status reports flow from the
 * Video element into `status` and on to the owner through onReport. Commands go the other way,
 * through the handle kept in `player`: play, pause and seek leave `status` alone, so the buttons
 * and the bar change when the next report arrives. Mute and rate take a third path, as state that
 * reaches the video through its props.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { PivoracImage, Text, View } from '#/kit/elements';
import { type PlaybackStatus, Video, type VideoHandle } from '#/kit/elements/Video';
import { qiniu } from '#/kit/formatters';
import { sandbox } from '#/kit/sandbox';
import { useCtrans } from '#/services/translations';

import { Controls } from './Controls';

export interface ControlledVideoProps {
  /** Stored key or address. */
  src: string;
  /**
   * Handed to the video as it is. The play button does not change it; it works through the player
   * handle instead.
   */
  shouldPlay: boolean;
  /** Whatever the user has chosen. */
  isSilent?: boolean;
  isFullscreen: boolean;
  /** Milliseconds between two reports. */
  progressUpdateInterval: number;
  /** Once the video has loaded. */
  onReport: (status: PlaybackStatus) => void;
  /**
   * Receives whatever the video gives, null included, so the owner can drive the same player as
   * the controls.
   */
  onRef: (handle: VideoHandle | null) => void;
  onPressFullscreen: () => void;
}

const RATES = [0.5, 1, 1.5, 2];
/**
 * Reports come at intervals, so the last one may fall short of the full length. With a duration of
 * 3,723,000 a position of 3,722,600 leaves 400 and counts as the end; 3,722,500 leaves exactly 500
 * and does not.
 */
const NEAR_END_MS = 500;
/**
 * Leaves the list open long enough to show the new choice in yellow.
 */
const RATES_CLOSE_MS = 500;
const ROW_HEIGHT = 40;

/** A video that fills its box, with the controls that a tap on it shows and hides. */
export function ControlledVideo({
  src,
  shouldPlay,
  isSilent,
  isFullscreen,
  progressUpdateInterval,
  onReport,
  onRef,
  onPressFullscreen,
}: ControlledVideoProps) {
  const { t } = useCtrans();
  const [status, setStatus] = useState({ isPlaying: false, position: 0, duration: 0 });
  const [isMuted, setIsMuted] = useState(false);
  const [rate, setRate] = useState(1);
  // The prop counts for the first render alone: full screen starts with its controls shown, the
  // page without them. A later change of isFullscreen leaves them as they are.
  const [hasControls, setHasControls] = useState(isFullscreen);
  const [hasRates, setHasRates] = useState(false);
  const player = useRef<VideoHandle>(null);

  const { isPlaying, position, duration } = status;
  // Before the first report both numbers are 0, and 0 - 0 would pass as the end without the check
  // on duration.
  const isAtEnd = duration > 0 && duration - position < NEAR_END_MS;
  const scale = isFullscreen ? 1.4 : 1;
  // Player calls may reject, for instance before the video has loaded. Nobody awaits them here, so
  // the rejection is swallowed; without a player there is nothing to catch.
  const ignoreFailure = (action: Promise<void> | undefined) => void action?.catch(() => {});
  const replay = () => ignoreFailure(player.current?.playFromPositionAsync(0));

  function report(next: PlaybackStatus) {
    const { isLoaded, isPlaying, positionMillis, durationMillis } = next;
    // An unloaded status reaches neither the state nor the owner, which is what onReport promises.
    if (!isLoaded) return;
    // A report without a duration, or with 0, keeps the known one, so the total time and the bar
    // do not fall back.
    setStatus((old) => ({ isPlaying, position: positionMillis, duration: durationMillis || old.duration }));
    onReport(next);
  }

  function togglePlay() {
    // Tested before the end is: during the last half second of a running video a press pauses it
    // instead of starting it over.
    if (isPlaying) ignoreFailure(player.current?.pauseAsync());
    else if (isAtEnd) replay();
    else ignoreFailure(player.current?.playAsync());
  }

  function chooseRate(next: number) {
    setRate(next);
    setTimeout(() => setHasRates(false), RATES_CLOSE_MS);
  }

  return (
    <>
      <View
        accessibilityRole="none"
        style={StyleSheet.absoluteFill}
        onClick={() => (hasRates ? setHasRates(false) : setHasControls(!hasControls))}
      >
        <Video
          source={sandbox('Video', () => qiniu(src))}
          style={styles.video}
          contentFit="contain"
          shouldPlay={shouldPlay}
          isMuted={isSilent || isMuted}
          rate={rate}
          progressUpdateInterval={progressUpdateInterval}
          onZolappPlaybackStatusUpdate={report}
          onRef={(handle) => {
            // Kept for the commands above, then passed on to the owner.
            player.current = handle;
            onRef(handle);
          }}
        />
      </View>
      {isAtEnd && !isPlaying && (
        <View
          style={styles.replay}
          accessibilityRole="button"
          accessibilityLabel={t('重播')}
          onClick={replay}
        >
          <PivoracImage src="replay-music.svg" style={styles.replayIcon} />
        </View>
      )}
      {hasRates && (
        <View style={[styles.rates, { paddingHorizontal: isFullscreen ? 40 : 10 }]}>
          {RATES.map((entry) => (
            <View key={entry} style={styles.rate} onClick={() => chooseRate(entry)}>
              <Text style={{ fontSize: 12, color: entry === rate ? 'yellow' : '#FFF' }}>
                {entry} {t('倍速')}
              </Text>
            </View>
          ))}
        </View>
      )}
      {hasControls && (
        <Controls
          style={[styles.controls, { height: ROW_HEIGHT * scale }]}
          scale={scale}
          isFullscreen={isFullscreen}
          videoPosition={position}
          totalDuration={duration}
          isPlaying={isPlaying}
          isMuted={isMuted}
          onPressPlayPause={togglePlay}
          onPressMute={() => setIsMuted(!isMuted)}
          onPressRate={() => setHasRates(!hasRates)}
          onPositionChange={(next) => ignoreFailure(player.current?.setPositionAsync(next))}
          onPressFullscreen={onPressFullscreen}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  video: { flex: 1, backgroundColor: '#000' },
  replay: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  replayIcon: { width: 32, height: 32 },
  rates: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: ROW_HEIGHT,
    paddingVertical: 10,
    justifyContent: 'space-evenly',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  rate: { paddingVertical: 8 },
  controls: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
