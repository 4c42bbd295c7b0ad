// The player's library stands on it, as in the app.
import 'expo';

import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react';

import { appState } from '#/platform/appState';
import { type AppStateName } from '#/platform/types';
import { fakeNavigation } from '#/test/fakeNavigation';

import { Video, type VideoHandle } from './Video';

/** A browser's player without a picture. */
const simulate = (event: 'play' | 'pause') =>
  jest.spyOn(HTMLMediaElement.prototype, event).mockImplementation(function (this: HTMLMediaElement) {
    this.dispatchEvent(new Event(event));
    return Promise.resolve();
  });

let setAppState: (state: AppStateName) => Promise<void>;
beforeEach(() => {
  simulate('play');
  simulate('pause');
  jest.spyOn(HTMLMediaElement.prototype, 'duration', 'get').mockReturnValue(60);
  const listeners: ((state: AppStateName) => void)[] = [];
  const current = jest.spyOn(appState, 'current').mockReturnValue('active');
  jest.spyOn(appState, 'onChange').mockImplementation((listener) => {
    listeners.push(listener);
    return () => {};
  });
  setAppState = (state) =>
    act(async () => {
      current.mockReturnValue(state);
      listeners.forEach((listener) => listener(state));
    });
});
afterEach(() => jest.restoreAllMocks());

function open() {
  const navigation = fakeNavigation();
  let player!: VideoHandle;
  render(
    <NavigationContext.Provider value={navigation as never}>
      <Video source="/clip.mp4" shouldPlay onRef={(handle) => handle && (player = handle)} />
    </NavigationContext.Provider>,
  );
  return { navigation, player, isPlaying: async () => (await player.getStatusAsync()).isPlaying };
}

test('pauses while its page is covered or the app is away, and then plays on', async () => {
  const { navigation, isPlaying } = open();
  expect(await isPlaying()).toBe(true);
  await navigation.blur();
  expect(await isPlaying()).toBe(false);
  await setAppState('background');
  await navigation.focus();
  expect(await isPlaying()).toBe(false);
  await setAppState('active');
  expect(await isPlaying()).toBe(true);
});

test('leaves a clip paused that the user has paused, and starts late what was asked for meanwhile', async () => {
  const { navigation, player, isPlaying } = open();
  await act(() => player.pauseAsync());
  await navigation.blur();
  await navigation.focus();
  expect(await isPlaying()).toBe(false);

  await navigation.blur();
  await act(() => player.playAsync());
  expect(await isPlaying()).toBe(false);
  await navigation.focus();
  expect(await isPlaying()).toBe(true);
});
