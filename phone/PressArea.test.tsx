import { render, screen, userEvent } from '@testing-library/react-native';
import { useState } from 'react';

import { Text, View } from '#/kit/elements';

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
