import { useEffect, useRef, useState } from 'react';

import { type CodeCameraProps } from './types';

const LOOK_MS = 200;
/** Until what reads the codes is fetched again. */
const RETRY_MS = 2000;
/** Long side of the picture in which codes are sought. */
const PICTURE_SIZE = 960;

function pictureOf(video: HTMLVideoElement): ImageData {
  const scale = Math.min(1, PICTURE_SIZE / Math.max(video.videoWidth, video.videoHeight));
  const [width, height] = [Math.round(video.videoWidth * scale), Math.round(video.videoHeight * scale)];
  const drawing = new OffscreenCanvas(width, height).getContext('2d')!;
  drawing.drawImage(video, 0, 0, width, height);
  return drawing.getImageData(0, 0, width, height);
}

/** Browsers offer cameras to secure pages alone. */
const openCamera = async () => navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });

export function CodeCamera({ kinds, isTorchOn, onCode, onTrouble }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [track, setTrack] = useState<MediaStreamTrack>();
  const latest = useRef({ kinds, onCode, onTrouble });
  useEffect(() => {
    latest.current = { kinds, onCode, onTrouble };
  });

  useEffect(() => {
    let isWanted = true;
    let stream: MediaStream | undefined;
    // A camera that comes when nobody wants it any more must go out, too.
    const end = () => stream?.getTracks().forEach((each) => each.stop());
    openCamera().then(
      (next) => {
        stream = next;
        if (!isWanted) return end();
        video.current!.srcObject = next;
        setTrack(next.getVideoTracks()[0]);
      },
      (error: unknown) => {
        console.warn('[camera]', error);
        if (isWanted) latest.current.onTrouble('camera');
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
      if (!video.current?.videoWidth) return;
      const picture = pictureOf(video.current);
      const { readCodes } = await import('./codeReader');
      const codes = await readCodes(picture, latest.current.kinds);
      if (!isWanted) return;
      latest.current.onTrouble(null);
      codes.forEach((code) => latest.current.onCode?.(code));
    }
    async function goOnLooking(): Promise<void> {
      let pause = LOOK_MS;
      try {
        await look();
      } catch (error) {
        console.warn('[camera]', error);
        if (isWanted) latest.current.onTrouble('reader');
        pause = RETRY_MS;
      }
      if (isWanted) timer = setTimeout(() => void goOnLooking(), pause);
    }
    void goOnLooking();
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
