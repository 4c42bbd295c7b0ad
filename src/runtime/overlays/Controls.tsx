/*
 * Draws the control row and turns presses into callbacks, holding no state of its own: what it
 * shows comes from its props. Times are in milliseconds on the outside, while the seek bar works
 * with a fraction from 0 to 1, so the position is divided by the duration on the way in and
 * multiplied by it on the way out.
 */
import { type StyleProp, type ViewStyle } from 'react-native';

import { PivoracImage, Text, View } from '#/kit/elements';
import { useCtrans } from '#/services/translations';

import { SeekBar } from './SeekBar';

export interface ControlsProps {
  /** Placement and background of the row. */
  style?: StyleProp<ViewStyle>;
  /** Milliseconds. */
  videoPosition: number;
  /**
   * Milliseconds; 0 while the length is unknown, which holds the seek bar at its start.
   */
  totalDuration: number;
  isPlaying: boolean;
  isMuted: boolean;
  isFullscreen: boolean;
  scale?: number;
  onPressPlayPause: () => void;
  onPressMute: () => void;
  onPressRate: () => void;
  /** Milliseconds. */
  onPositionChange: (position: number) => void;
  onPressFullscreen: () => void;
}

/** Minutes go on counting above 59. */
export function formatMillisecondsToMinutesSeconds(milliseconds: number): string {
  // Rounds down to whole seconds: 3,723,000 gives 3723, which is 62 minutes and 3 seconds, shown
  // as "62:03".
  const seconds = Math.floor(milliseconds / 1000);
  return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');
}

/** The row of controls under a video, in the page and in full screen. */
export function Controls({
  style,
  videoPosition,
  totalDuration,
  isPlaying,
  isMuted,
  isFullscreen,
  scale = 1,
  onPressPlayPause,
  onPressMute,
  onPressRate,
  onPositionChange,
  onPressFullscreen,
}: ControlsProps) {
  const { t } = useCtrans();
  // With a duration of 0 this is NaN or Infinity. Neither passes the range check at the seek bar,
  // which then gets 0; so does a position beyond the end.
  const played = videoPosition / totalDuration;
  // The label is the untranslated text; it is translated here and names the icon for screen
  // readers.
  const button = (icon: string, label: string, onClick: () => void) => (
    <View
      accessibilityRole="button"
      accessibilityLabel={t(label)}
      onClick={onClick}
      style={{ height: 40 * scale, paddingHorizontal: 5 * scale, justifyContent: 'center' }}
    >
      <PivoracImage src={icon} style={{ width: 16 * scale, height: 16 * scale }} />
    </View>
  );
  const time = (milliseconds: number) => (
    <Text style={{ minWidth: 38 * scale, color: '#FFF', fontSize: 12 * scale, textAlign: 'right' }}>
      {formatMillisecondsToMinutesSeconds(milliseconds)}
    </Text>
  );
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', paddingHorizontal: 5 }, style]}>
      {button(isPlaying ? 'pause.svg' : 'play-one.svg', isPlaying ? '暂停' : '播放', onPressPlayPause)}
      {time(videoPosition)}
      <SeekBar
        value={played >= 0 && played <= 1 ? played : 0}
        onChange={(value) => {
          console.log('Controls: seek', value);
          // A fraction of 0.25 in a video of 60,000 becomes position 15,000.
          onPositionChange(value * totalDuration);
        }}
      />
      {time(totalDuration)}
      <View style={{ width: 5 * scale }} />
      {button(isMuted ? 'volume-mute.svg' : 'volume-notice.svg', '静音', onPressMute)}
      {button('speed.svg', '倍速', onPressRate)}
      {button(
        isFullscreen ? 'off-screen.svg' : 'full-screen.svg',
        isFullscreen ? '退出全屏' : '全屏',
        onPressFullscreen,
      )}
    </View>
  );
}
