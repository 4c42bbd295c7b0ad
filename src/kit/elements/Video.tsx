import { useVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';
import { useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useInView } from '#/kit/inView';

import { type Handler } from './events';

export interface PlaybackStatus {
  isLoaded: boolean;
  /** The file can't be had. */
  hasFailed: boolean;
  isPlaying: boolean;
  positionMillis: number;
  /** Absent until the length is known. */
  durationMillis?: number;
}

/** Positions are milliseconds. Everything but `getStatusAsync` is rejected before the video has loaded. */
export interface VideoHandle {
  playAsync(): Promise<void>;
  pauseAsync(): Promise<void>;
  playFromPositionAsync(position: number): Promise<void>;
  setPositionAsync(position: number): Promise<void>;
  /** Keeps the pitch of voices. */
  setRateAsync(rate: number): Promise<void>;
  getStatusAsync(): Promise<PlaybackStatus>;
}

export interface VideoProps {
  /** An empty address shows nothing. */
  source: string;
  style?: StyleProp<ViewStyle>;
  contentFit?: 'contain' | 'cover' | 'fill';
  shouldPlay?: boolean;
  isLooping?: boolean;
  isMuted?: boolean;
  rate?: number;
  /** Milliseconds between two reports while it plays. */
  progressUpdateInterval?: number;
  onZolappPlaybackStatusUpdate?: Handler<PlaybackStatus>;
  /** The handle when the view has been made, null when it goes. */
  onRef?: (handle: VideoHandle | null) => void;
}

/** A standard clip without controls. It pauses while its page is covered or the app is away. */
export function Video({ source, ...rest }: VideoProps) {
  return source ? <Player key={source} source={source} {...rest} /> : <View style={rest.style} />;
}

function statusOf(player: VideoPlayer): PlaybackStatus {
  const isLengthKnown = Number.isFinite(player.duration) && player.duration > 0;
  return {
    isLoaded: player.status === 'readyToPlay' || isLengthKnown,
    hasFailed: player.status === 'error',
    isPlaying: player.playing,
    positionMillis: Math.round(player.currentTime * 1000),
    ...(isLengthKnown && { durationMillis: Math.round(player.duration * 1000) }),
  };
}

/** A browser may refuse to play, or be told to pause before it has begun; the library leaves both unhandled. */
function acceptRefusals(view: VideoView): void {
  const video = (view.nativeRef as unknown as { current: HTMLVideoElement }).current;
  const play = video.play.bind(video);
  video.play = () => play().catch(() => {});
}

/** What is to play while nobody can see it waits until somebody can. */
function usePlayback(player: VideoPlayer) {
  const isInView = useInView();
  const state = useRef({ isInView, isWanted: false }).current;

  const playback = useMemo(
    () => ({
      play() {
        state.isWanted = true;
        if (state.isInView) player.play();
      },
      pause() {
        state.isWanted = false;
        player.pause();
      },
    }),
    [player, state],
  );
  useEffect(() => {
    if (state.isInView === isInView) return;
    state.isInView = isInView;
    if (isInView && state.isWanted) player.play();
    if (isInView) return;
    // It may have ended, or been paused from outside.
    state.isWanted &&= player.playing || player.status === 'loading';
    player.pause();
  }, [player, state, isInView]);
  return playback;
}

function Player({
  source,
  style,
  contentFit = 'contain',
  shouldPlay = false,
  isLooping = false,
  isMuted = false,
  rate = 1,
  progressUpdateInterval = 500,
  onZolappPlaybackStatusUpdate,
  onRef,
}: VideoProps) {
  const player = useVideoPlayer(source);
  const playback = usePlayback(player);
  const view = useRef<VideoView>(null);
  useLayoutEffect(() => {
    if (Platform.OS === 'web') acceptRefusals(view.current!);
  }, []);
  const handlers = useRef({ onZolappPlaybackStatusUpdate, onRef });
  useEffect(() => {
    handlers.current = { onZolappPlaybackStatusUpdate, onRef };
  });

  useEffect(() => {
    Object.assign(player, { loop: isLooping, muted: isMuted, playbackRate: rate, preservesPitch: true });
  }, [player, isLooping, isMuted, rate]);
  useEffect(() => {
    if (shouldPlay) playback.play();
    else playback.pause();
  }, [playback, shouldPlay]);

  useEffect(() => {
    const report = () => void handlers.current.onZolappPlaybackStatusUpdate?.(statusOf(player));
    const whenLoaded =
      <Values extends unknown[]>(action: (...values: Values) => void) =>
      async (...values: Values) => {
        if (!statusOf(player).isLoaded) throw new Error('the video has not loaded yet');
        action(...values);
        report();
      };
    const moveTo = (position: number) => {
      player.currentTime = position / 1000;
    };
    handlers.current.onRef?.({
      playAsync: whenLoaded(playback.play),
      pauseAsync: whenLoaded(playback.pause),
      playFromPositionAsync: whenLoaded((position) => {
        moveTo(position);
        playback.play();
      }),
      setPositionAsync: whenLoaded(moveTo),
      setRateAsync: whenLoaded((next) => {
        player.playbackRate = next;
      }),
      getStatusAsync: async () => statusOf(player),
    });

    // The browser's player tells of a change just before it is made.
    const subscriptions = (['playingChange', 'statusChange', 'playToEnd'] as const).map((event) =>
      player.addListener(event, () => queueMicrotask(report)),
    );
    return () => {
      subscriptions.forEach((subscription) => subscription.remove());
      handlers.current.onRef?.(null);
    };
  }, [player, playback]);

  useEffect(() => {
    const timer = setInterval(() => {
      if (player.playing) void handlers.current.onZolappPlaybackStatusUpdate?.(statusOf(player));
    }, progressUpdateInterval);
    return () => clearInterval(timer);
  }, [player, progressUpdateInterval]);

  return (
    // A browser's player would be as large as its picture.
    <View style={style}>
      <VideoView
        ref={view}
        player={player}
        style={styles.picture}
        contentFit={contentFit}
        nativeControls={false}
        playsInline
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
