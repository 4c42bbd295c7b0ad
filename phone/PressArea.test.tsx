import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';

import { Text, View } from '#/kit/elements';

afterEach(() => jest.useRealTimers());

test('the second half of a double tap does nothing on what has come under the finger', async () => {
  const heard: string[] = [];
  function Steps() {
    const [step, setStep] = useState(1);
    return (
      <View
        key={step}
        onClick={() => {
          heard.push(`step ${step}`);
          setStep(step + 1);
        }}
      >
        <Text>next</Text>
      </View>
    );
  }
  render(<Steps />);
  jest.useFakeTimers();
  const user = userEvent.setup();
  const tap = () => user.press(screen.getByText('next'));
  await tap();
  await tap();
  expect(heard).toEqual(['step 1']);
  jest.advanceTimersByTime(1000);
  await tap();
  expect(heard).toEqual(['step 1', 'step 2']);
});

test('a long press goes on wherever the finger slides', () => {
  jest.useFakeTimers();
  const heard: string[] = [];
  render(
    <View
      accessibilityLabel="talk"
      onLongPress={() => heard.push('long press')}
      onPressOut={() => heard.push('press out')}
    />,
  );
  const size = { measure: (tell: (...box: number[]) => void) => tell(0, 0, 40, 40, 0, 0) };
  const touch = (event: string, pageX: number) =>
    fireEvent(screen.getByLabelText('talk'), event, {
      persist() {},
      currentTarget: size,
      nativeEvent: { pageX, pageY: 20, touches: [], changedTouches: [], timestamp: Date.now() },
    });
  touch('responderGrant', 20);
  act(() => jest.advanceTimersByTime(700));
  touch('responderMove', 300);
  act(() => jest.advanceTimersByTime(700));
  expect(heard).toEqual(['long press']);
  touch('responderRelease', 300);
  act(() => jest.advanceTimersByTime(700));
  expect(heard).toEqual(['long press', 'press out']);
});
