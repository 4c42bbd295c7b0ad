import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { PillButton } from '#/components';
import { type Clip, ClipPlayer } from '#/components/ClipPlayer';
import { ProgressBar, SpriteProgressBar } from '#/components/SeekBars';
import { Text, View } from '#/kit/elements';

/** A clip with its thin seek bar; the button below changes to the landscape layout while the clip plays on. */
export function Players() {
  const [isWide, setWide] = useState(false);
  const controls = (clip: Clip) => (
    <>
      <View style={isWide ? styles.wideBar : styles.bar}>
        {isWide ? (
          <SpriteProgressBar
            currentProgress={clip.progress}
            sprite="sheet-comes-running.webp"
            totalSeconds={clip.duration / 1000}
            onProgress={clip.seek}
          />
        ) : (
          <ProgressBar currentProgress={clip.progress} showSlider={!clip.isPlaying} onProgress={clip.seek} />
        )}
      </View>
      <Text testID="clip">{`${clip.isPlaying ? 'plays' : 'stands'} ${(clip.position / 1000).toFixed(1)}`}</Text>
    </>
  );
  return (
    <View style={styles.page}>
      <ClipPlayer source="comes-running.mp4" style={isWide ? styles.wide : styles.box}>
        {controls}
      </ClipPlayer>
      <PillButton text="layout" onClick={() => setWide(!isWide)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#777777' },
  box: { width: 360, height: 270 },
  wide: { width: 750, height: 420 },
  bar: { marginHorizontal: 11 },
  wideBar: { width: 524, marginLeft: 101, marginTop: -40 },
});
