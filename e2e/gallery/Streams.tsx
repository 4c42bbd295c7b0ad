import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Text, View } from '#/kit/elements';
import { StreamPlayer } from '#/kit/elements/StreamPlayer';

import { type Print } from './Gallery';

/** Plays what the address names after "#": a live stream when that begins with "live:". */
export function Streams({ print }: { print: Print }) {
  const [source] = useState(() => location.hash.slice(1));
  const [paused, setPaused] = useState(false);
  const [muted, setMuted] = useState(false);
  const [rate, setRate] = useState(1);
  const [seek, setSeek] = useState<number>();
  const [isThere, setThere] = useState(true);
  const button = (name: string, onClick: () => void) => (
    <View style={styles.button} onClick={onClick}>
      <Text>{name}</Text>
    </View>
  );
  return (
    <View>
      {isThere && (
        <StreamPlayer
          source={source.replace(/^live:/, '')}
          isLive={source.startsWith('live:')}
          style={styles.picture}
          paused={paused}
          muted={muted}
          rate={rate}
          seek={seek}
          onPlaying={() => print('playing')}
          onPaused={() => print('paused')}
          onBuffering={() => print('buffering')}
          onStopped={() => print('stopped')}
        />
      )}
      {button('pause', () => setPaused(!paused))}
      {button('mute', () => setMuted(!muted))}
      {button('fast', () => setRate(rate === 1 ? 3 : 1))}
      {button('seek', () => setSeek((seek ?? 0) + 1))}
      {button('away', () => setThere(!isThere))}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 16 / 9, backgroundColor: '#181818' },
  button: { padding: 8, margin: 4, backgroundColor: '#FFD355' },
});
