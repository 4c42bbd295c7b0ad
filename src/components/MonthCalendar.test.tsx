import { fireEvent, render, screen } from '@testing-library/react';

import { MonthCalendar } from './MonthCalendar';

it('tells the month that shows, and writes under its days', () => {
  const panelChange = jest.fn();
  render(
    <MonthCalendar
      value="2024-03-05"
      lastDay="2024-03-20"
      markOf={() => undefined}
      textOf={(day) => (day.endsWith('-29') ? [`text of ${day}`] : [])}
      panelChange={panelChange}
      onClick={() => {}}
    />,
  );
  // The 29th of February shows, too.
  expect(screen.getAllByText(/^text/).map((text) => text.textContent)).toEqual(['text of 2024-03-29']);
  fireEvent.click(screen.getByLabelText('上个月'));
  expect(panelChange.mock.calls).toEqual([
    [{ firstDay: '2024-03-01T00:00:00.000', lastDay: '2024-03-31T00:00:00.000' }],
    [{ firstDay: '2024-02-01T00:00:00.000', lastDay: '2024-02-29T00:00:00.000' }],
  ]);
});
