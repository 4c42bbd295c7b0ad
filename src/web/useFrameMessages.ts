import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';

/** Tells of each text that the page in a frame posts, with the origin of the page. */
export function useFrameMessages(
  frame: RefObject<HTMLIFrameElement | null>,
  onMessage: (text: string, sender: string) => void,
): void {
  const tell = useRef(onMessage);
  useEffect(() => {
    tell.current = onMessage;
  });
  useEffect(() => {
    const listen = ({ source, origin, data }: MessageEvent) => {
      if (frame.current && source === frame.current.contentWindow && typeof data === 'string')
        tell.current(data, origin);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [frame]);

  // The app gets the keys back: they would go with the frame that has them.
  useLayoutEffect(() => {
    const { current } = frame;
    return () => current?.blur();
  }, [frame]);
}
