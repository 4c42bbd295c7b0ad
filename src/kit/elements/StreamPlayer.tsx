import { type BufferOptions, useVideoPlayer, type VideoPlayerStatus, VideoView } from 'expo-video';
import { useEffect, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useInView } from '#/kit/inView';

import { type Handler } from './events';

export interface StreamPlayerProps {
  /** An empty address shows nothing. */
  source: string;
  /** An endless stream that is only worth its present moment: after a pause it goes on from now. */
  isLive?: boolean;
  style?: StyleProp<ViewStyle>;
  paused?: boolean;
  muted?: boolean;
  rate?: number;
  /** Seconds: moves there at each change. */
  seek?: number;
  /** Milliseconds, about four times a second while it plays; a live stream has the duration 0. */
  onProgress?: Handler<{ currentTime: number; duration: number }>;
  /** The picture moves. */
  onPlaying?: Handler<object>;
  onPaused?: Handler<object>;
  /** The picture stands still because too little arrives. */
  onBuffering?: Handler<object>;
  /** A clip has come to its end, or a stream has broken. */
  onStopped?: Handler<object>;
  /** This browser plays no live streams; it goes on showing nothing. */
  onUnplayable?: Handler<object>;
}

const PROGRESS = 0.25;
const LIVE: BufferOptions = { minBufferForPlayback: 0.2 };
/** Seconds that the live picture may be late before it hurries, and at which it takes its time again. */
const LATE = 1;
const SAFE = 0.4;
const HURRY = 1.5;
/** So long without anything new, and a live stream has broken. The library itself would try on for 20 seconds. */
const SILENCE = 4000;

/** A network stream or a clip, without controls. It pauses while its page is covered or the app is away. */
export function StreamPlayer(props: StreamPlayerProps) {
  const isInView = useInView();
  const paused = props.paused || !isInView;
  return props.source ? (
    <Player key={props.source} {...props} paused={paused} />
  ) : (
    <View style={props.style} />
  );
}

function Player({
  source,
  isLive,
  style,
  paused = false,
  muted = false,
  rate = 1,
  seek,
  ...events
}: StreamPlayerProps) {
  // What a live stream has in store when it is paused will be old.
  const player = useVideoPlayer(isLive && paused ? null : source, (it) => {
    it.timeUpdateEventInterval = PROGRESS;
    it.preservesPitch = true;
    if (!isLive) return;
    it.bufferOptions = LIVE;
    // Otherwise an alarm or a call would stop the picture for good.
    it.audioMixingMode = 'mixWithOthers';
  });
  const handlers = useRef(events);
  useEffect(() => {
    handlers.current = events;
  });

  useEffect(() => {
    Object.assign(player, { muted, playbackRate: rate });
  }, [player, muted, rate]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEffect(() => {
    if (seek !== undefined) player.currentTime = seek;
  }, [player, seek]);

  useEffect(() => {
    const subscriptions = [
      player.addListener('timeUpdate', ({ currentTime, bufferedPosition }) => {
        if (!player.playing) return;
        const duration = isLive ? 0 : player.duration * 1000;
        handlers.current.onProgress?.({ currentTime: currentTime * 1000, duration });
        if (!isLive) return;
        const lateness = bufferedPosition - currentTime;
        if (lateness > LATE) player.playbackRate = HURRY;
        if (lateness < SAFE) player.playbackRate = 1;
      }),
      player.addListener('playingChange', ({ isPlaying }) => {
        if (isPlaying) handlers.current.onPlaying?.({});
        else if (player.status === 'readyToPlay') handlers.current.onPaused?.({});
      }),
      player.addListener('statusChange', ({ status }) => {
        if (status === 'loading') handlers.current.onBuffering?.({});
        if (status === 'error') handlers.current.onStopped?.({});
      }),
      player.addListener('playToEnd', () => handlers.current.onStopped?.({})),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [player, isLive]);

  useEffect(() => {
    if (!isLive || paused) return;
    let silence: ReturnType<typeof setTimeout> | undefined;
    const listen = (status: VideoPlayerStatus) => {
      clearTimeout(silence);
      if (status === 'loading') silence = setTimeout(() => handlers.current.onStopped?.({}), SILENCE);
    };
    listen('loading');
    const subscription = player.addListener('statusChange', ({ status }) => listen(status));
    return () => {
      clearTimeout(silence);
      subscription.remove();
    };
  }, [player, isLive, paused]);

  return <VideoView player={player} style={style} nativeControls={false} />;
}
