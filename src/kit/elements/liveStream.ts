const FORMAT = 'video/webm; codecs="vp8,opus"';

/** Seconds that the picture may be late, and how far from the newest moment it then goes on. */
const LATE = 1;
const SAFE = 0.2;
/** Seconds that the stream itself may fall behind on a slow network, before it is fetched anew from this moment on. */
const BEHIND = 2;
/** Seconds of what has been played that stay in memory. */
const KEPT = 10;
/** So long without anything new, and the stream has broken. */
const SILENCE = 4000;

/** iPhones have only the managed one, and older ones neither. */
const Source =
  globalThis.MediaSource ?? (globalThis as { ManagedMediaSource?: typeof MediaSource }).ManagedMediaSource;

/** Whether this browser can play a live stream at all. */
export const canPlayLive = () => Source?.isTypeSupported(FORMAT) ?? false;

/**
 * Plays an endless stream of the browser's own format, always near its newest moment. `onBroken` is called when it ends
 * or stands still; the returned function stops it without a word.
 */
export function playLive(video: HTMLVideoElement, address: string, onBroken: () => void): () => void {
  const stopping = new AbortController();
  const media = new Source!();
  // A managed source opens only for a video that stays on this screen.
  video.disableRemotePlayback = true;
  const url = URL.createObjectURL(media);
  video.src = url;
  media.addEventListener(
    'sourceopen',
    () => {
      URL.revokeObjectURL(url);
      feed(video, media, address, stopping)
        .catch(() => {})
        .finally(() => {
          const isLeft = stopping.signal.reason === LEFT;
          stopping.abort();
          if (!isLeft) onBroken();
        });
    },
    { once: true },
  );
  return () => stopping.abort(LEFT);
}

const LEFT = 'left';

async function feed(
  video: HTMLVideoElement,
  media: MediaSource,
  address: string,
  stopping: AbortController,
): Promise<void> {
  let silence: ReturnType<typeof setTimeout> | undefined;
  const listen = () => {
    clearTimeout(silence);
    silence = setTimeout(() => stopping.abort(), SILENCE);
  };
  stopping.signal.addEventListener('abort', () => clearTimeout(silence));
  listen();

  let buffer: SourceBuffer | undefined;
  for (let isBehind = true; isBehind;) {
    const response = await fetch(address, { signal: stopping.signal });
    if (!response.ok) return;
    buffer ??= media.addSourceBuffer(FORMAT);
    isBehind = await take(response.body!.getReader(), video, buffer, listen);
  }
}

const newestOf = ({ buffered }: SourceBuffer) => (buffered.length ? buffered.end(buffered.length - 1) : 0);

/** Plays what comes until that ends, or has fallen behind: then the next stream can follow. Returns which of the two. */
async function take(
  reader: ReadableStreamDefaultReader<Uint8Array<ArrayBuffer>>,
  video: HTMLVideoElement,
  buffer: SourceBuffer,
  listen: () => void,
): Promise<boolean> {
  const settled = () =>
    new Promise((resolve) => buffer.addEventListener('updateend', resolve, { once: true }));
  const start = newestOf(buffer);
  let began = 0;

  for (;;) {
    const { done, value } = await reader.read();
    if (done) return false;
    listen();
    buffer.appendBuffer(value);
    await settled();

    const newest = newestOf(buffer);
    if (newest === start) continue;
    began ||= Date.now();
    if ((Date.now() - began) / 1000 - (newest - start) > BEHIND) {
      await reader.cancel();
      buffer.abort();
      buffer.timestampOffset = newest;
      return true;
    }
    if (newest - video.currentTime > LATE) video.currentTime = newest - SAFE;
    if (video.currentTime - buffer.buffered.start(0) > 2 * KEPT) {
      buffer.remove(0, video.currentTime - KEPT);
      await settled();
    }
  }
}
