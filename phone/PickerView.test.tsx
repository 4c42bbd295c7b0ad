import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ScrollView } from 'react-native';

import { PickerView } from '#/kit/elements';

const grams = Array.from({ length: 99 }, (_, index) => ({ label: `${index + 1}g` }));

function Grams() {
  const [value, setValue] = useState([40]);
  return (
    <PickerView
      range={[grams]}
      value={value}
      names={['grams']}
      onChange={({ detail }) => setValue(detail.value)}
    />
  );
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a screen reader turns a wheel by a row, and hears what it stands at', async () => {
  render(<Grams />);
  const wheel = screen.getByLabelText('grams');
  const view = screen.UNSAFE_getByType(ScrollView);
  const scrollTo = jest.mocked((view.instance as ScrollView).scrollTo);

  expect(wheel).toHaveAccessibilityValue({ text: '41g' });
  for (const [actionName, text] of [
    ['increment', '42g'],
    ['increment', '43g'],
    ['decrement', '42g'],
  ]) {
    fireEvent(wheel, 'accessibilityAction', { nativeEvent: { actionName } });
    // The view glides to where it was sent, and no phone tells that it has come.
    fireEvent.scroll(view, { nativeEvent: { contentOffset: scrollTo.mock.lastCall![0] } });
    await act(async () => void jest.runAllTimers());
    expect(wheel).toHaveAccessibilityValue({ text });
  }
});
