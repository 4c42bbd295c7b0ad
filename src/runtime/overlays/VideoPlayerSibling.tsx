import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { PivoracImage, type PlaybackStatus, Text, Video, type VideoHandle, View } from '#/kit/elements';
import { globalEvents } from '#/kit/events';
import { qiniu } from '#/kit/formatters';
import { TABLET_PADDING_LEFT_RIGHT, useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { Controls } from './Controls';
import { USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, VIDEO_EVENT, type VideoHandover } from './requests';
import { useFade } from './useFade';

const RATES = [0.5, 1, 1.5, 2];
/** So far below the window that nothing of the hidden player shows. */
const OUT_OF_SIGHT = 4000;
const NEAR_END_MS = 500;
const RATES_CLOSE_MS = 500;

/**
 * Plays a page's video over the whole screen, turned. It starts as soon as the page's own player does, muted and
 * out of sight, and is kept in step, so that going to full screen needs no loading.
 */
export function VideoPlayerSibling() {
  const { t } = useCtrans();
  const [video, setVideo] = useState<VideoHandover | null>(null);
  const [status, setStatus] = useState({ isPlaying: false, position: 0, duration: 0 });
  const [isMuted, setIsMuted] = useState(false);
  const [rate, setRate] = useState(1);
  const [hasControls, setHasControls] = useState(true);
  const [hasRates, setHasRates] = useState(false);
  const window = useWindowDimensions();
  const { isTablet } = useResizeContext();
  const { height } = window;
  const width = isTablet ? window.width - 2 * TABLET_PADDING_LEFT_RIGHT : window.width;
  const player = useRef<VideoHandle>(null);
  /** A position of the page's player that this one has not taken up yet. */
  const behind = useRef<VideoHandover>(null);

  const catchUp = useCallback(async () => {
    const target = behind.current;
    if (!target || !player.current) return;
    behind.current = null;
    const position = target.currentPosition + Date.now() - target.timestamp;
    console.log('VideoPlayerSibling: playFromPositionAsync', position);
    try {
      await player.current.playFromPositionAsync(position);
    } catch (error) {
      console.log('playFromPositionAsync error', error);
      behind.current ??= target;
    }
  }, []);

  useLayoutEffect(
    () =>
      globalEvents.on(VIDEO_EVENT, (next: VideoHandover) => {
        setVideo(next);
        if (next.warm && !next.visible && next.currentPosition && next.timestamp) {
          behind.current = next;
          void catchUp();
        }
      }),
    [catchUp],
  );

  const isVisible = Boolean(video?.visible);
  const reveal = useFade(isVisible, 500, 200);
  if (!video?.warm) return null;

  const { isPlaying, position, duration } = status;
  const isAtEnd = duration > 0 && duration - position < NEAR_END_MS;
  const ignoreFailure = (action: Promise<void> | undefined) => void action?.catch(() => {});

  function report({ isLoaded, isPlaying, positionMillis, durationMillis }: PlaybackStatus) {
    if (!isLoaded) return;
    setStatus((old) => ({ isPlaying, position: positionMillis, duration: durationMillis || old.duration }));
    void catchUp();
  }

  function togglePlay() {
    if (isPlaying) ignoreFailure(player.current?.pauseAsync());
    else if (isAtEnd) ignoreFailure(player.current?.playFromPositionAsync(0));
    else ignoreFailure(player.current?.playAsync());
  }

  function chooseRate(next: number) {
    setRate(next);
    setTimeout(() => setHasRates(false), RATES_CLOSE_MS);
  }

  async function close() {
    const { src, warm, currentPosition } = video!;
    setVideo({ ...video!, visible: false });
    const now = await player.current?.getStatusAsync();
    // Before the player has loaded, the page goes on where it stopped.
    const position = now?.isLoaded ? now.positionMillis : currentPosition;
    console.log('VideoPlayerSibling: close', position);
    globalEvents.emit(USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, {
      src,
      currentPosition: position,
      warm,
      visible: false,
    });
  }

  const turn = reveal.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '90deg'] });
  return (
    <View style={styles.window} pointerEvents="box-none">
      <Animated.View
        style={[styles.layer, { width, height, top: isVisible ? 0 : OUT_OF_SIGHT, opacity: reveal }]}
      >
        <Animated.View style={{ width: height, height: width, transform: [{ rotate: turn }] }}>
          <View
            accessibilityRole="none"
            style={styles.fill}
            onClick={() => (hasRates ? setHasRates(false) : setHasControls(!hasControls))}
          >
            <Video
              source={video.src ? qiniu(video.src) : ''}
              style={styles.video}
              contentFit="contain"
              shouldPlay
              isMuted={!isVisible || isMuted}
              rate={rate}
              progressUpdateInterval={isVisible ? 500 : 2000}
              onZolappPlaybackStatusUpdate={report}
              onRef={(handle) => (player.current = handle)}
            />
          </View>
          {isAtEnd && !isPlaying && (
            <View
              style={[styles.fill, styles.replay]}
              accessibilityRole="button"
              accessibilityLabel={t('重播')}
              onClick={() => ignoreFailure(player.current?.playFromPositionAsync(0))}
            >
              <PivoracImage src="replay-music.svg" style={styles.replayIcon} />
            </View>
          )}
          {hasRates && (
            <View style={styles.rates}>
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
              style={styles.controls}
              scale={1.4}
              isFullscreen
              videoPosition={position}
              totalDuration={duration}
              isPlaying={isPlaying}
              isMuted={isMuted}
              onPressPlayPause={togglePlay}
              onPressMute={() => setIsMuted(!isMuted)}
              onPressRate={() => setHasRates(!hasRates)}
              onPositionChange={(next) => ignoreFailure(player.current?.setPositionAsync(next))}
              onPressFullscreen={() => void close()}
            />
          )}
        </Animated.View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // What is out of sight must not make the window longer.
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  layer: {
    position: 'absolute',
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000',
  },
  fill: { ...StyleSheet.absoluteFill },
  video: { flex: 1, backgroundColor: '#000' },
  replay: { alignItems: 'center', justifyContent: 'center' },
  replayIcon: { width: 32, height: 32 },
  rates: {
    position: 'absolute',
    right: 0,
    top: 0,
    bottom: 40,
    paddingVertical: 10,
    paddingHorizontal: 40,
    justifyContent: 'space-evenly',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  rate: { paddingVertical: 8 },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 56,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
