import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { View } from '#/kit/elements';
import { type VideoHandle } from '#/kit/elements/Video';
import { globalEvents } from '#/kit/events';
import { lazyPart } from '#/kit/lazy';
import { TABLET_PADDING_LEFT_RIGHT, useResizeContext } from '#/kit/resize';

import { USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, VIDEO_EVENT, type VideoHandover } from './requests';
import { useFade } from './useFade';

const ControlledVideo = lazyPart(() => import('./ControlledVideo').then((file) => file.ControlledVideo));

/** So far below the window that nothing of the hidden player shows. */
const OUT_OF_SIGHT = 4000;

/**
 * Plays a page's video over the whole screen, turned. It starts as soon as the page's own player does, muted and
 * out of sight, and is kept in step, so that going to full screen needs no loading.
 */
export function VideoPlayerSibling() {
  const [video, setVideo] = useState<VideoHandover | null>(null);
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
          <ControlledVideo
            src={video.src}
            shouldPlay
            isSilent={!isVisible}
            isFullscreen
            progressUpdateInterval={isVisible ? 500 : 2000}
            onReport={() => void catchUp()}
            onRef={(handle) => (player.current = handle)}
            onPressFullscreen={() => void close()}
          />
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
});
