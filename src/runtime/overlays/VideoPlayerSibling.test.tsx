/*
 * Tests how the full-screen player takes over from a page's video and hands back to it. The video
 * element is replaced by a mock that records its props and commands, so a test plays both outer
 * sides: `handOver` speaks for the page, `report` for the video. Presses go through the real
 * controls, found by their labels. The mock's status object is shared by the whole module and is
 * therefore reset before each test.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type * as React from 'react';

import { type PlaybackStatus, type VideoProps } from '#/kit/elements/Video';
import { globalEvents } from '#/kit/events';

import { showVideoPlayerSibling, USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, type VideoHandover } from './requests';
import { VideoPlayerSibling } from './VideoPlayerSibling';

/** The video view, as far as the overlay drives it. */
const mockPlayer = {
  props: {} as VideoProps,
  status: { isLoaded: false, isPlaying: false, positionMillis: 0 } as PlaybackStatus,
  playFromPositionAsync: jest.fn(),
  setPositionAsync: jest.fn(),
  playAsync: jest.fn(),
  pauseAsync: jest.fn(),
  getStatusAsync: async () => mockPlayer.status,
};
// Jest lifts this call above the imports. That is why React is required inside the factory, and
// why the outer object has a name beginning with "mock", which Jest lets a factory refer to.
jest.mock('#/kit/elements/Video', () => {
  const { useEffect } = jest.requireActual<typeof React>('react');
  return {
    Video(props: VideoProps) {
      mockPlayer.props = props;
      const { onRef } = props;
      // Hands over the handle once, after mounting, and not again on later renders.
      useEffect(() => {
        onRef?.(mockPlayer as never);
        // eslint-disable-next-line react-hooks/exhaustive-deps
      }, []);
      return null;
    },
  };
});

/**
 * The clock is set to this moment, so positions worked out from elapsed time come out exact.
 */
const NOW = Date.parse('2024-03-01T08:00:00Z');
/**
 * The page was at 12,000 three seconds before NOW.
 */
const warm: VideoHandover = {
  src: 'https://a.test/cat.mp4',
  timestamp: NOW - 3000,
  currentPosition: 12_000,
  warm: true,
  visible: false,
};

const handOver = (change: Partial<VideoHandover> = {}) =>
  act(async () => showVideoPlayerSibling({ ...warm, ...change }));
const report = (status: Partial<PlaybackStatus>) =>
  act(async () => {
    // Changes the shared object in place, because the mocked commands look at its isLoaded. Fields
    // from earlier reports in the same test stay unless they are overwritten.
    Object.assign(mockPlayer.status, { isLoaded: true, ...status });
    await mockPlayer.props.onZolappPlaybackStatusUpdate?.(mockPlayer.status);
  });
const press = (label: string) => act(async () => void fireEvent.click(screen.getByLabelText(label)));

const closed = jest.fn();
let stopListening: () => void;
beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  const { status } = mockPlayer;
  // durationMillis is named with undefined so that a length left by an earlier test is cleared.
  Object.assign(status, { isLoaded: false, isPlaying: false, positionMillis: 0, durationMillis: undefined });
  for (const operation of ['playFromPositionAsync', 'setPositionAsync', 'playAsync', 'pauseAsync'] as const) {
    // Commands reject until a report has marked the video as loaded, so the tests also cover
    // commands that come too early.
    mockPlayer[operation].mockReset().mockImplementation(async () => {
      if (!status.isLoaded) throw new Error('not loaded');
    });
  }
  closed.mockReset();
  stopListening = globalEvents.on(USE_VIDEOPLAYERSIBLING_EVENT_CLOSE, closed);
  render(<VideoPlayerSibling />);
});
afterEach(() => {
  stopListening();
  jest.useRealTimers();
});

test('keeps the hidden player muted and in step with the page, from the moment it has loaded', async () => {
  await handOver();
  expect(mockPlayer.props).toMatchObject({ shouldPlay: true, isMuted: true });
  jest.setSystemTime(NOW + 1000);
  await report({});
  // The handover is 4 seconds old by now: 12,000 + 4,000 = 16,000.
  expect(mockPlayer.playFromPositionAsync).toHaveBeenLastCalledWith(16_000);

  mockPlayer.playFromPositionAsync.mockClear();
  // Half a second away from the expected 16,000, which must be near enough to go without another
  // jump.
  await report({ positionMillis: 16_500 });
  await handOver({ visible: true });
  expect(mockPlayer.playFromPositionAsync).not.toHaveBeenCalled();
  expect(mockPlayer.props.isMuted).toBe(false);
});

test.each([
  ['where full screen was left', { positionMillis: 42_500 }, 42_500],
  ['where the page stopped, when full screen had not loaded yet', null, 12_000],
])('hands back the position: %s', async (_, status, currentPosition) => {
  await handOver({ visible: true });
  // Without a report the video counts as not loaded, and the position from the handover is
  // expected back.
  if (status) await report(status);
  await press('退出全屏');
  expect(closed.mock.calls).toEqual([[{ src: warm.src, currentPosition, warm: true, visible: false }]]);
  expect(mockPlayer.props.isMuted).toBe(true);
});

test('plays on from where it is, and from the start once the video has ended', async () => {
  await handOver({ visible: true });
  await report({ positionMillis: 30_000, durationMillis: 3_723_000 });
  // 3,723,000 ms are 62 minutes and 3 seconds; the minutes are not split into hours.
  expect(screen.getByText('62:03')).toBeTruthy();
  await press('播放');
  expect(mockPlayer.playAsync).toHaveBeenCalled();
  // 400 ms are left, less than the 500 that count as the end, so the play button and the replay
  // button must both start from 0.
  await report({ positionMillis: 3_722_600 });
  // Drops calls made before this point, so that the two presses alone are compared.
  mockPlayer.playFromPositionAsync.mockClear();
  await press('播放');
  await press('重播');
  expect(mockPlayer.playFromPositionAsync.mock.calls).toEqual([[0], [0]]);
});
