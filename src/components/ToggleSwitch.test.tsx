import { fireEvent, render, screen } from '@testing-library/react';

import { SizedToggleSwitch, ToggleSwitch } from './ToggleSwitch';

test.each([
  [2, true],
  [undefined, false],
])('%s is shown, and its opposite reported until the page gives another value', (value, isOn) => {
  for (const Switch of [ToggleSwitch, SizedToggleSwitch]) {
    const onChange = jest.fn();
    const { unmount } = render(<Switch value={value} onChange={onChange} eventData="entry" />);
    const control = screen.getByRole('switch', { checked: isOn });
    fireEvent.click(control);
    fireEvent.click(control);
    expect(onChange.mock.calls.map(([wish]) => wish)).toEqual([!isOn, !isOn]);
    expect(onChange.mock.calls[0]![1]).toMatchObject({ value, eventData: 'entry' });
    unmount();
  }
});
