import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View as PlainView } from 'react-native';

import { backKey } from '#/platform/backKey';

import { useCover } from './cover';
import { Image, Swiper, View } from './elements';
import { ZoomArea } from './gestures/ZoomArea';

export interface ImageViewerProps {
  /** Addresses, unchanged. */
  sources: readonly string[];
  startIndex?: number;
  /** The user wants it closed, by a tap or by the back key. */
  onClose: () => void;
  /** What screen readers call the tap that closes it. */
  closeLabel: string;
  footer?: (index: number) => ReactNode;
}

/** Pictures over the whole screen, one at a time: swipe to turn, pinch to look closer. */
export function ImageViewer({ sources, startIndex = 0, onClose, closeLabel, footer }: ImageViewerProps) {
  const [current, setCurrent] = useState(startIndex);
  const layer = useCover(true);
  useEffect(
    () =>
      backKey.onPress(() => {
        onClose();
        return true;
      }),
    [onClose],
  );
  return (
    <PlainView ref={layer} role="dialog" style={styles.viewer}>
      <Swiper
        style={styles.pages}
        data={sources}
        index={startIndex}
        onChange={({ detail }) => setCurrent(detail.current)}
        renderItem={(source) => (
          <View style={styles.page} pressedStyle={null} accessibilityLabel={closeLabel} onClick={onClose}>
            <ZoomArea style={styles.page} isInPager>
              <Image source={source} style={styles.page} contentFit="contain" />
            </ZoomArea>
          </View>
        )}
      />
      {footer && (
        <PlainView style={styles.footer} pointerEvents="none">
          {footer(current)}
        </PlainView>
      )}
    </PlainView>
  );
}

const styles = StyleSheet.create({
  viewer: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, backgroundColor: '#000000' },
  pages: { flex: 1 },
  page: { width: '100%', height: '100%' },
  footer: { position: 'absolute', left: 0, right: 0, bottom: 0 },
});
