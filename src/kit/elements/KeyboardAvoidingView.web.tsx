import { type RefObject, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { type KeyboardAvoidingViewProps } from './KeyboardAvoidingView';

export function KeyboardAvoidingView({ isEnabled = true, style, ...rest }: KeyboardAvoidingViewProps) {
  const view = useRef<HTMLElement>(null);
  const [covered, setCovered] = useState(0);

  useEffect(() => {
    const seen = window.visualViewport;
    if (!isEnabled || !seen) return;
    const measure = () => {
      const bottom = view.current!.getBoundingClientRect().bottom;
      // Whoever zooms in sees less of the page, too.
      const isZoomed = seen.scale > 1;
      setCovered(isZoomed ? 0 : Math.max(0, Math.round(bottom - seen.offsetTop - seen.height)));
    };
    measure();
    seen.addEventListener('resize', measure);
    seen.addEventListener('scroll', measure);
    return () => {
      seen.removeEventListener('resize', measure);
      seen.removeEventListener('scroll', measure);
    };
  }, [isEnabled]);

  // The browser has brought the field to view before the room for it shrank.
  useEffect(() => {
    if (covered) document.activeElement?.scrollIntoView({ block: 'nearest' });
  }, [covered]);

  return (
    <View
      ref={view as unknown as RefObject<View>}
      style={[style, isEnabled && covered > 0 && { paddingBottom: covered }]}
      {...rest}
    />
  );
}
