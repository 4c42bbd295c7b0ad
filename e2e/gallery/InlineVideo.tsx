import { StyleSheet, View } from 'react-native';

import { VideoPlayer } from '#/components/VideoPlayer';
import { VideoPlayerSibling } from '#/runtime/overlays/VideoPlayerSibling';

/** A video with all its controls, and the overlay that has it in full screen. */
export const InlineVideo = () => (
  <>
    <View testID="inline">
      <VideoPlayer src="comes-running.mp4" style={styles.box} />
    </View>
    <VideoPlayerSibling />
  </>
);

const styles = StyleSheet.create({ box: { width: 360, height: 270 } });
