/*
 * Plays one video inside a page and keeps the full-screen player informed through
 * `showVideoPlayerSibling`. Status reports from `ControlledVideo` reach `report`, which hands the
 * position over while the video plays; `openFullScreen` hands it over once more as visible and
 * holds the inline video still. The close event brings the final position back and lets playback
 * go on. The ref `last` carries the playing state between reports without causing a render.
 */
import { useEffect, useRef, useState } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { View } from '#/kit/elements';
import { type PlaybackStatus, type VideoHandle } from '#/kit/elements/Video';
import { globalEvents } from '#/kit/events';
import { useInView } from '#/kit/inView';
import { ControlledVideo } from '#/runtime/overlays/ControlledVideo';
import {
  showVideoPlayerSibling,
  USE_VIDEOPLAYERSIBLING_EVENT_CLOSE,
  type VideoHandover,
} from '#/runtime/overlays/requests';

export interface VideoPlayerProps {
  /** Stored key or address; without one there is nothing to see. */
  src: string;
  style?: StyleProp<ViewStyle>;
  onInit?: (event: { detail: { video: VideoHandle | null } }) => void;
}

const HANDOVER_MS = 5000;

const log = (step: string, position: number) => console.log(`VideoPlayer:${step}`, position / 1000);

/**
 * A video in a page, which plays by itself. While it does, the full-screen player is told where it is, so that going to
 * full screen needs no loading.
 */
export function VideoPlayer({ src, style, onInit }: VideoPlayerProps) {
  const video = useRef<VideoHandle>(null);
  // `toldAt` is the `Date.now()` of the latest handover made by `report`.
  const last = useRef({ isPlaying: false, toldAt: 0 });
  const [isHeld, setHeld] = useState(false);
  const isInView = useInView();

  // The defaults describe a warm, hidden player; `change` comes last, so a caller can override any
  // of them.
  const handOver = (currentPosition: number, change: Partial<VideoHandover> = {}) =>
    showVideoPlayerSibling({
      src,
      timestamp: Date.now(),
      currentPosition,
      warm: true,
      visible: false,
      ...change,
    });

  useEffect(() => {
    if (src) onInit?.({ detail: { video: video.current } });
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [onInit]);

  useEffect(
    () =>
      globalEvents.on(USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, (closed: VideoHandover) => {
        // The event is global, so a close that belongs to another video's `src` is ignored.
        if (closed.src !== src || !video.current) return;
        log('close', closed.currentPosition);
        video.current.setPositionAsync(closed.currentPosition).catch(() => {});
        setHeld(false);
      }),
    [src],
  );

  // Nobody is left to ask for full screen.
  useEffect(() => {
    if (!isInView) return;
    const { current } = last;
    return () => {
      // Runs on leaving view, on unmounting and on a new `src`; the closure still holds the old
      // `src`, so the right player is released.
      handOver(0, { warm: false });
      // Makes the next playing report count as a start, which is told at once instead of after the
      // interval.
      current.isPlaying = false;
      setHeld(false);
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isInView, src]);

  function report({ isPlaying, positionMillis }: PlaybackStatus) {
    const { current } = last;
    // With reports every 500 ms, a start is told immediately and then again at the first report
    // more than 5000 ms after the last handover.
    if (isPlaying && (!current.isPlaying || Date.now() - current.toldAt > HANDOVER_MS)) {
      current.toldAt = Date.now();
      log(`showVideoPlayerSibling:${current.isPlaying ? '5s' : 'afterplay'}`, positionMillis);
      handOver(positionMillis);
    }
    current.isPlaying = isPlaying;
  }

  async function openFullScreen() {
    const status = await video.current?.getStatusAsync();
    // Covers both a missing handle and a video that has not loaded; without a position nothing
    // opens.
    if (!status?.isLoaded) return;
    log('showVideoPlayerSibling:fullscreen', status.positionMillis);
    handOver(status.positionMillis, { visible: true });
    setHeld(true);
  }

  if (!src) return null;
  return (
    <View style={[{ position: 'relative' }, style]}>
      <ControlledVideo
        src={src}
        shouldPlay={!isHeld}
        isFullscreen={false}
        progressUpdateInterval={500}
        onReport={report}
        onRef={(handle) => (video.current = handle)}
        onPressFullscreen={() => void openFullScreen()}
      />
    </View>
  );
}
