import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { PivoracImage, Text, View } from '#/kit/elements';
import { Video, type VideoHandle } from '#/kit/elements/Video';
import { ImageViewer } from '#/kit/imageViewer';

import { type Print } from './Gallery';

const picture = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="400" height="300" fill="${color}"/>` +
      `<circle cx="200" cy="150" r="100" fill="white"/></svg>`,
  )}`;
const pictures = [picture('#FFD355'), picture('#8FB8E8')];

export function Media({ print }: { print: Print }) {
  const [isViewing, setViewing] = useState(false);
  const video = useRef<VideoHandle | null>(null);
  return (
    <View style={styles.part}>
      <PivoracImage
        src={pictures[0]}
        mode="widthFix"
        style={styles.fixed}
        dataset={{ name: 'first' }}
        onClick={({ currentTarget }) => {
          void print('picture', currentTarget.dataset);
          setViewing(true);
        }}
      />
      <PivoracImage src={pictures[1]} style={styles.zoom} enableZoom testID="zoom" />
      <Video
        source="/clip.mp4"
        style={styles.video}
        isMuted
        onRef={(handle) => (video.current = handle)}
        onZolappPlaybackStatusUpdate={(status) => print('status', status)}
      />
      <View
        style={styles.button}
        onClick={() => video.current?.playFromPositionAsync(1000).catch(() => print('failed'))}
      >
        <Text>play from 1 s</Text>
      </View>
      <View style={styles.button} onClick={() => video.current?.pauseAsync()}>
        <Text>pause</Text>
      </View>
      {isViewing && (
        <ImageViewer
          sources={pictures}
          startIndex={1}
          onClose={() => setViewing(false)}
          closeLabel="关闭"
          footer={(index) => <Text style={styles.footer}>{`${index + 1} / 2`}</Text>}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: { flex: 1, gap: 8, padding: 16 },
  fixed: { width: 100 },
  zoom: { width: 200, height: 150 },
  video: { width: 240, height: 135, backgroundColor: '#000000' },
  button: { alignSelf: 'flex-start', padding: 8, backgroundColor: '#FFD355' },
  footer: { padding: 20, color: '#FFFFFF', textAlign: 'center' },
});
