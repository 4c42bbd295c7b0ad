import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text as PlainText } from 'react-native';

import { Modal, ModalHost, NativeInput, PivoracImage, Text, View, ViewFor, ViewIf, wheelPositions } from '.';

describe('wheelPositions', () => {
  const column = (length: number) => Array.from({ length }, (_, label) => ({ label }));
  test.each([
    ['stored positions', [3, 1], [3, 1]],
    ['a stored change event', { detail: { value: [3, 1] } }, [3, 1]],
    ['positions beyond a column', [9, -1], [4, 0]],
    ['missing positions', [2], [2, 0]],
    ['an empty list', [], [0, 0]],
    ['nothing yet', null, [0, 0]],
    ['one position', 2, [2, 0]],
  ])('reads %s', (_, value, shown) => {
    expect(wheelPositions(value, [column(5), column(2)])).toEqual(shown);
  });

  test('an empty column stands at its start', () => {
    expect(wheelPositions([4], [[]])).toEqual([0]);
  });
});

describe('PivoracImage', () => {
  const address = () => screen.getByRole('img').getAttribute('src');

  test('takes the ready source before the stored key', () => {
    render(<PivoracImage source="https://a/one.png" src="https://a/two.png" accessibilityLabel="x" />);
    expect(address()).toBe('https://a/one.png');
  });

  test('derives its height from the loaded picture', () => {
    render(<PivoracImage src="https://a/one.png" mode="widthFix" style={{ width: 100 }} testID="box" />);
    const picture = screen.getByTestId('box').querySelector('img')!;
    expect(screen.getByTestId('box').style.height).toBe('1px');
    Object.defineProperties(picture, { naturalWidth: { value: 400 }, naturalHeight: { value: 300 } });
    fireEvent.load(picture);
    expect(screen.getByTestId('box').style.height).toBe('75px');
  });

  test('stays empty for a key in a store that the app does not know', () => {
    render(<PivoracImage src="oss://tos/u/1.png?protocol=https&domain=x.example" accessibilityLabel="x" />);
    expect(screen.queryByRole('img')?.getAttribute('src')).toBeFalsy();
  });

  test('reports a tap with its dataset', () => {
    const onClick = jest.fn();
    render(<PivoracImage src="https://a/one.png" dataset={{ id: 3 }} onClick={onClick} />);
    fireEvent.click(screen.getByRole('button'));
    expect(onClick.mock.calls).toEqual([
      [expect.objectContaining({ currentTarget: { dataset: { id: 3 } }, target: { dataset: { id: 3 } } })],
    ]);
  });
});

test.each([
  ['a tap', () => fireEvent.pointerUp(document.body), 0],
  [
    'Enter',
    (field: HTMLElement) => fireEvent.keyDown(field, { key: 'Enter', keyCode: 13, isComposing: true }),
    1,
  ],
])('%s takes the word that a keyboard still puts together, once', async (_, end, confirmed) => {
  const onChange = jest.fn();
  const onConfirm = jest.fn();
  render(<NativeInput onChange={onChange} onConfirm={onConfirm} accessibilityLabel="name" />);
  const field = screen.getByLabelText('name');
  fireEvent.compositionUpdate(field);
  fireEvent.change(field, { target: { value: 'Tom' } });
  expect(onChange).not.toHaveBeenCalled();
  await act(async () => void end(field));
  expect(onChange).toHaveBeenCalledTimes(1);
  fireEvent.compositionEnd(field);
  expect(onChange.mock.calls).toEqual([[{ detail: { value: 'Tom' } }]]);
  expect(onConfirm).toHaveBeenCalledTimes(confirmed);
});

test('a page that has been left takes no taps', () => {
  const navigation = { isFocused: jest.fn(() => true) };
  const onClick = jest.fn();
  render(
    <NavigationContext value={navigation as never}>
      <View onClick={onClick} />
    </NavigationContext>,
  );
  fireEvent.click(screen.getByRole('button'));
  navigation.isFocused.mockReturnValue(false);
  fireEvent.click(screen.getByRole('button'));
  expect(onClick).toHaveBeenCalledTimes(1);
});

test('a condition and a list bear missing data', () => {
  const page: { device?: { name: string; rows: { id: number; name: string }[] } } = {};
  const draw = () => (
    <>
      <ViewIf id="ViewIf1" when={() => page.device!.name}>
        {() => <Text>{page.device!.name}</Text>}
      </ViewIf>
      <ViewFor id="ViewFor1" each={() => page.device!.rows}>
        {(row) => <Text>{row.name}</Text>}
      </ViewFor>
    </>
  );
  const { container, rerender } = render(draw());
  expect(container.textContent).toBe('');
  const rows = [
    { id: 1, name: ' a' },
    { id: 1, name: ' twin' },
  ];
  page.device = { name: 'feeder', rows };
  rerender(draw());
  expect(container.textContent).toBe('feeder a twin');
  rows[1]!.name = ' changed';
  rerender(draw());
  expect(container.textContent).toBe('feeder a changed');
});

test('a record with a gap costs its own row alone, until the gap is filled', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const rows: { id: number; pet?: { name: string } }[] = [{ id: 1, pet: { name: 'a' } }, { id: 2 }];
  const Pet = ({ of }: { of: (typeof rows)[0] }) => <Text>{of.pet!.name}</Text>;
  const draw = () => (
    <>
      <ViewFor id="ViewFor1" each={() => rows}>
        {(row) => <Text>{row.pet!.name}</Text>}
      </ViewFor>
      <ViewFor id="ViewFor2" each={() => rows}>
        {(row) => <Pet of={row} />}
      </ViewFor>
    </>
  );
  const { container, rerender } = render(draw());
  expect(container.textContent).toBe('aa');
  rows[1]!.pet = { name: 'b' };
  rerender(draw());
  expect(container.textContent).toBe('abab');
});

test('a modal makes its content anew at each opening', () => {
  const Content = () => <PlainText>{useState(() => ++made)[0]}</PlainText>;
  let made = 0;
  const draw = (value: boolean) => (
    <ModalHost>
      <Modal value={value}>
        <Content />
      </Modal>
    </ModalHost>
  );
  const { container, rerender } = render(draw(true));
  expect(container.textContent).toBe('1');
  rerender(draw(false));
  expect(container.textContent).toBe('');
  rerender(draw(true));
  expect(container.textContent).toBe('2');
});
