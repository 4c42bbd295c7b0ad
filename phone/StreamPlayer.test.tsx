import { act, render, screen } from '@testing-library/react-native';
import { type VideoPlayer, VideoView } from 'expo-video';

import { StreamPlayer } from '#/kit/elements/StreamPlayer';

function watch() {
  const onStopped = jest.fn();
  render(<StreamPlayer isLive source="http://feeder.test/live" onStopped={onStopped} />);
  const player = screen.UNSAFE_getByType(VideoView).props.player as VideoPlayer;
  const tell: VideoPlayer['emit'] = (name, ...values) => act(() => player.emit(name, ...values));
  return { onStopped, player, tell };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a live stream is broken once nothing has come for four seconds', () => {
  const { onStopped, tell } = watch();
  jest.advanceTimersByTime(3000);
  tell('statusChange', { status: 'readyToPlay' });
  jest.advanceTimersByTime(60_000);
  tell('statusChange', { status: 'loading' });
  jest.advanceTimersByTime(3900);
  expect(onStopped).not.toHaveBeenCalled();
  jest.advanceTimersByTime(100);
  expect(onStopped).toHaveBeenCalledTimes(1);
});

test('a live picture that is late hurries until it is near now', () => {
  const { player, tell } = watch();
  Object.assign(player, { playing: true });
  const rateWith = (seconds: number) => {
    tell('timeUpdate', {
      currentTime: 10,
      bufferedPosition: 10 + seconds,
      currentLiveTimestamp: null,
      currentOffsetFromLive: null,
    });
    return player.playbackRate;
  };
  expect([0.3, 5, 0.8, 0.3].map(rateWith)).toEqual([1, 1.5, 1.5, 1]);
});
