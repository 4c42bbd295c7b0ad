import { type BufferOptions, useVideoPlayer, VideoView } from 'expo-video';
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
}

const PROGRESS = 0.25;
const LIVE: BufferOptions = { minBufferForPlayback: 0.2, preferredForwardBufferDuration: 1 };

/** A network stream or a clip, without controls. It pauses while its page is covered or the app is away. */
export function StreamPlayer(props: StreamPlayerProps) {
  const isInView = useInView();
  const paused = props.paused || !isInView;
  // What a live stream had in store when it was paused is old by now.
  const key = props.isLive ? `${props.source} ${paused}` : props.source;
  return props.source ? <Player key={key} {...props} paused={paused} /> : <View style={props.style} />;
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
  const player = useVideoPlayer(source, (it) => {
    it.timeUpdateEventInterval = PROGRESS;
    it.preservesPitch = true;
    if (isLive) it.bufferOptions = LIVE;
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
      player.addListener('timeUpdate', ({ currentTime }) => {
        const duration = isLive ? 0 : player.duration * 1000;
        if (player.playing) handlers.current.onProgress?.({ currentTime: currentTime * 1000, duration });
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

  return <VideoView player={player} style={style} nativeControls={false} />;
}
