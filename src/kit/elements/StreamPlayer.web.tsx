import { type CSSProperties, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useInView } from '#/kit/inView';

import { canPlayLive, playLive } from './liveStream';
import { type StreamPlayerProps } from './StreamPlayer';

/** A network stream or a clip, without controls. It pauses while its page is covered or the app is away. */
export function StreamPlayer(props: StreamPlayerProps) {
  const isInView = useInView();
  return (
    <View style={[props.style, styles.box]}>
      {!!props.source && <Player key={props.source} {...props} paused={props.paused || !isInView} />}
    </View>
  );
}

function Player({
  source,
  isLive = false,
  paused = false,
  muted = false,
  rate = 1,
  seek,
  onProgress,
  onPlaying,
  onPaused,
  onBuffering,
  onStopped,
  onUnplayable,
}: StreamPlayerProps) {
  const element = useRef<HTMLVideoElement>(null);
  const handlers = useRef({ onStopped, onUnplayable });
  useEffect(() => {
    handlers.current = { onStopped, onUnplayable };
  });

  useEffect(() => {
    const video = element.current!;
    if (!isLive) video.src = source;
    return () => {
      // Or the browser goes on loading what nobody sees.
      video.removeAttribute('src');
      video.load();
    };
  }, [source, isLive]);
  useEffect(() => {
    const video = element.current!;
    if (paused) return video.pause();
    if (isLive && !canPlayLive()) return void handlers.current.onUnplayable?.({});
    const leave = isLive ? playLive(video, source, () => handlers.current.onStopped?.({})) : undefined;
    start(video);
    return leave;
  }, [source, isLive, paused]);
  useEffect(() => {
    Object.assign(element.current!, { muted, playbackRate: rate });
  }, [muted, rate]);
  useEffect(() => {
    if (seek !== undefined) element.current!.currentTime = seek;
  }, [seek]);

  return (
    <video
      ref={element}
      playsInline
      style={picture}
      onTimeUpdate={({ currentTarget: { currentTime, duration, paused: isPaused } }) => {
        const length = Number.isFinite(duration) ? duration * 1000 : 0;
        if (!isPaused) onProgress?.({ currentTime: currentTime * 1000, duration: length });
      }}
      onPlaying={() => onPlaying?.({})}
      onPause={({ currentTarget }) => !currentTarget.ended && onPaused?.({})}
      onWaiting={() => onBuffering?.({})}
      onEnded={() => onStopped?.({})}
      onError={() => onStopped?.({})}
    />
  );
}

/** Without a tap before, a browser plays nothing aloud: then it is silent until the first one. */
function start(video: HTMLVideoElement): void {
  video.play().catch((error: DOMException) => {
    if (error.name !== 'NotAllowedError' || video.muted) return;
    video.muted = true;
    void video.play().catch(() => {});
    document.addEventListener('pointerup', () => (video.muted = false), { once: true });
  });
}

const picture: CSSProperties = { width: '100%', height: '100%', objectFit: 'contain' };
const styles = StyleSheet.create({ box: { overflow: 'hidden' } });
