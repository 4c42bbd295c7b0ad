/*
 * Opens the image viewer when a preview event arrives and keeps the pictures until the viewer
 * closes. The event's list and its current picture are stored together, so a further event
 * replaces both at once.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '#/kit/elements';
import { globalEvents } from '#/kit/events';
import { ImageViewer } from '#/kit/imageViewer';
import { useCtrans } from '#/services/translations';

import { PREVIEW_EVENT } from './requests';

/** Pictures over the whole screen, with the place of the one in view. */
export function PreviewImageSibling() {
  const { t } = useCtrans();
  const [shown, setShown] = useState<{ urls: string[]; current: string } | null>(null);
  useLayoutEffect(
    () => globalEvents.on(PREVIEW_EVENT, (urls: string[], current: string) => setShown({ urls, current })),
    [],
  );
  // An empty list shows nothing, just like no request.
  if (!shown?.urls.length) return null;
  // The viewer starts at the first match of `current`. One that is not in the list gives -1, which
  // is raised to 0, the first picture.
  const { urls, current } = shown;
  return (
    <ImageViewer
      sources={urls}
      startIndex={Math.max(0, urls.indexOf(current))}
      onClose={() => setShown(null)}
      closeLabel={t('关闭')}
      footer={(index) => (
        <View style={styles.footer}>
          <Text style={styles.text}>
            {index + 1} / {urls.length}
          </Text>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  footer: { height: 64, alignItems: 'center', justifyContent: 'center', backgroundColor: '#00000077' },
  text: { color: '#FFF', fontSize: 17, textAlign: 'center' },
});
