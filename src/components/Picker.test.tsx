import { fireEvent, render, screen } from '@testing-library/react';

import { Text } from '#/kit/elements';

import { Picker } from './Picker';

describe('the date picker', () => {
  const open = (props: object) => {
    const onChange = jest.fn();
    render(
      <Picker mode="date" onChange={onChange} {...props}>
        <Text>day</Text>
      </Picker>,
    );
    fireEvent.click(screen.getByText('day'));
    fireEvent.click(screen.getByText('确定'));
    return onChange.mock.calls[0][0].detail.value;
  };

  test.each([
    ['a day', { value: '2024-02-29' }, '2024-02-29'],
    ['a date-time', { value: '2024-03-05T00:00:00.000' }, '2024-03-05'],
    ['other separators', { value: '2024/3/5' }, '2024-03-05'],
    ['a day before the earliest one', { value: '2020-01-31', start: '2020-05-10' }, '2020-05-10'],
    ['today in China', {}, '2024-06-02'],
  ])('opens at %s', (_, props, day) => {
    jest.useFakeTimers({ now: new Date('2024-06-01T17:00:00Z') });
    expect(open(props)).toBe(day);
    jest.useRealTimers();
  });
});

test.each([
  ['the time that it is about to change', { value: '08:05' }, '08:05'],
  ['the earliest hour that it offers', { value: '08:05', start: '15:40' }, '15:05'],
  ['the earliest time when there is none yet', { value: '', start: '15:40' }, '15:00'],
])('the time picker opens at %s', (_, props, time) => {
  const onChange = jest.fn();
  render(
    <Picker mode="time" onChange={onChange} {...props}>
      <Text>time</Text>
    </Picker>,
  );
  fireEvent.click(screen.getByText('time'));
  fireEvent.click(screen.getByText('确定'));
  expect(onChange.mock.calls[0][0].detail.value).toBe(time);
});
