import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PivoracImage, Text } from '#/kit/elements';
import { TrackArea } from '#/kit/gestures/TrackArea';
import { useResizeContext } from '#/kit/resize';
import { formatMillisecondsToMinutesSeconds } from '#/runtime/overlays/Controls';
import { useCtrans } from '#/services/translations';

interface SeekBarProps {
  /** From 0, the start of the clip, to 1; not looked at while a finger drags. */
  currentProgress: number;
  /** The place that was chosen, once for each tap or drag. */
  onProgress: (progress: number) => void;
}

export interface ProgressBarProps extends SeekBarProps {
  /** Shows the marker. */
  showSlider: boolean;
}

export interface SpriteProgressBarProps extends SeekBarProps {
  /** Stored key of the clip's sheet of thumbnails. */
  sprite: string;
  totalSeconds: number;
}

const share = (progress: number) => `${progress * 100}%` as const;

/** What has been played, rising to amber at that part of its length and to white at its end. */
const Played = ({ progress, amber }: { progress: number; amber: number }) => (
  <LinearGradient
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    colors={['rgba(255,209,66,0)', 'rgba(255,209,66,0.8)', '#FFFFFF']}
    locations={[0, amber, 1]}
    style={[styles.fill, { width: share(progress) }]}
  />
);

/** The thin seek bar under a clip. */
export function ProgressBar({ currentProgress, showSlider, onProgress }: ProgressBarProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [chosen, setChosen] = useState<number | null>(null);
  const progress = chosen ?? currentProgress;
  return (
    <TrackArea
      style={{ height: pm(24), justifyContent: 'center' }}
      accessibilityLabel={t('播放进度')}
      value={progress}
      onTouch={setChosen}
      onMove={setChosen}
      onRelease={(place) => {
        if (place !== null) onProgress(place);
        setChosen(null);
      }}
      onStep={onProgress}
    >
      <View style={[styles.thinTrack, { height: pm(3) }]}>
        <Played progress={progress} amber={1} />
      </View>
      {showSlider && (
        <View
          style={[
            styles.marker,
            { width: pm(10), height: pm(10), left: share(progress), marginLeft: -pm(8) },
          ]}
        />
      )}
    </TrackArea>
  );
}

const TILE = { width: 92, height: 69 };
const TILES_IN_A_ROW = 10;
/** The sheet's first tile shows the start of the clip, this one its end. */
const LAST_TILE = 20;

/** The seek bar of the landscape layout; while a finger drags, it shows the moment that it would choose. */
export function SpriteProgressBar({
  currentProgress,
  sprite,
  totalSeconds,
  onProgress,
}: SpriteProgressBarProps) {
  const { pm } = useResizeContext('landscape');
  const { t } = useCtrans();
  const [chosen, setChosen] = useState<number | null>(null);
  const progress = chosen ?? currentProgress;
  const tile = Math.floor(progress * LAST_TILE);
  const time = (seconds: number) => formatMillisecondsToMinutesSeconds(seconds * 1000);
  return (
    <TrackArea
      style={{ height: pm(33), justifyContent: 'center' }}
      accessibilityLabel={t('播放进度')}
      value={progress}
      onMove={setChosen}
      onRelease={(place) => {
        if (place !== null) onProgress(place);
        setChosen(null);
      }}
      onStep={onProgress}
    >
      <View style={[styles.thickTrack, { height: pm(13) }]}>
        <Played progress={progress} amber={0.8} />
      </View>
      <View
        style={[styles.marker, { width: pm(13), height: pm(13), left: share(progress), marginLeft: -pm(8) }]}
      >
        <View style={[styles.heart, { width: pm(7), height: pm(7) }]} />
      </View>
      {chosen !== null && (
        <View
          style={[styles.preview, { marginLeft: -pm(TILE.width / 2), top: -pm(123), width: pm(TILE.width) }]}
        >
          <View style={[styles.tile, { height: pm(TILE.height), borderRadius: pm(4) }]}>
            <PivoracImage
              src={sprite}
              contentFit="fill"
              style={{
                width: pm(TILE.width * TILES_IN_A_ROW),
                height: pm(TILE.height * TILES_IN_A_ROW),
                marginLeft: -pm((tile % TILES_IN_A_ROW) * TILE.width),
                marginTop: -pm(Math.floor(tile / TILES_IN_A_ROW) * TILE.height),
              }}
            />
          </View>
          <Text style={[styles.times, { marginTop: pm(10), paddingHorizontal: pm(5), fontSize: pm(13) }]}>
            {time(totalSeconds * progress)}丨<Text style={styles.total}>{time(totalSeconds)}</Text>
          </Text>
        </View>
      )}
    </TrackArea>
  );
}

const styles = StyleSheet.create({
  thinTrack: { borderRadius: 999, overflow: 'hidden', backgroundColor: '#353535' },
  thickTrack: { borderRadius: 999, overflow: 'hidden', backgroundColor: 'rgba(255, 255, 255, 0.21)' },
  fill: { height: '100%', borderRadius: 999 },
  marker: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 4px #00000066',
  },
  heart: { borderRadius: 999, backgroundColor: '#FFD142' },
  preview: { position: 'absolute', left: '50%', alignItems: 'center' },
  tile: { width: '100%', overflow: 'hidden' },
  // The picture behind it may be as light.
  times: { color: '#FFFFFF', borderRadius: 4, backgroundColor: '#00000080' },
  total: { color: '#C4C4C4' },
});
