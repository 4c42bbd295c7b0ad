import { useEffect, useRef, useState } from 'react';

import { type CodeCameraProps } from './types';

const LOOK_MS = 200;
/** Long side of the picture in which codes are sought. */
const PICTURE_SIZE = 960;

function pictureOf(video: HTMLVideoElement): ImageData {
  const scale = Math.min(1, PICTURE_SIZE / Math.max(video.videoWidth, video.videoHeight));
  const [width, height] = [Math.round(video.videoWidth * scale), Math.round(video.videoHeight * scale)];
  const drawing = new OffscreenCanvas(width, height).getContext('2d')!;
  drawing.drawImage(video, 0, 0, width, height);
  return drawing.getImageData(0, 0, width, height);
}

export function CodeCamera({ kinds, isTorchOn, onCode, onFailure }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [track, setTrack] = useState<MediaStreamTrack>();
  const latest = useRef({ kinds, onCode, onFailure });
  useEffect(() => {
    latest.current = { kinds, onCode, onFailure };
  });

  useEffect(() => {
    let isWanted = true;
    let stream: MediaStream | undefined;
    // A camera that comes when nobody wants it any more must go out, too.
    const end = () => stream?.getTracks().forEach((each) => each.stop());
    navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } }).then(
      (next) => {
        stream = next;
        if (!isWanted) return end();
        video.current!.srcObject = next;
        setTrack(next.getVideoTracks()[0]);
      },
      (error: unknown) => {
        console.warn('[camera]', error);
        if (isWanted) latest.current.onFailure();
      },
    );
    return () => {
      isWanted = false;
      end();
    };
  }, []);

  useEffect(() => {
    // Not every camera has a torch.
    track?.applyConstraints({ advanced: [{ torch: isTorchOn } as MediaTrackConstraintSet] }).catch(() => {});
  }, [track, isTorchOn]);

  const isReading = Boolean(onCode);
  useEffect(() => {
    if (!isReading) return undefined;
    let timer: ReturnType<typeof setTimeout>;
    let isWanted = true;
    async function look(): Promise<void> {
      const { readCodes } = await import('./codeReader');
      const codes = video.current?.videoWidth
        ? await readCodes(pictureOf(video.current), latest.current.kinds)
        : [];
      if (!isWanted) return;
      codes.forEach((code) => latest.current.onCode?.(code));
      timer = setTimeout(start, LOOK_MS);
    }
    const start = () => void look().catch((error: unknown) => console.error('[camera]', error));
    start();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isReading]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}
