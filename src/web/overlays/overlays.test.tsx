import { act, fireEvent, render, screen } from '@testing-library/react';

import { FloatingRoot } from '#/kit/floating';

import { ModalManager } from './ModalManager';

const show = (requests: () => void) => act(requests);
const texts = () => document.body.textContent;

beforeEach(() => {
  jest.useFakeTimers();
  render(<FloatingRoot />);
});
afterEach(() => {
  show(() => {
    ModalManager.hideLoading();
    ModalManager.hideModal();
    ModalManager.hideShare();
    jest.runAllTimers();
  });
  jest.useRealTimers();
});

it('hides the newest toast when asked, and each at its own time', () => {
  show(() => {
    ModalManager.showToast({ title: 'one', duration: 3000 });
    ModalManager.showToast({ title: 'two', duration: 2000 });
    ModalManager.showToast({ title: 'three' });
  });
  show(ModalManager.hideToast);
  expect(texts()).toBe('onetwo');
  show(() => void jest.advanceTimersByTime(2000));
  expect(texts()).toBe('one');
  show(() => void jest.advanceTimersByTime(1000));
  expect(texts()).toBe('');
});

it('keeps one share sheet, above everything', () => {
  const onSelect = jest.fn();
  const item = { icon: 'a.png', name: 'friend' };
  show(() => {
    ModalManager.showShare({ title: 'old' });
    ModalManager.showShare({ title: 'share', items: [item], onSelect });
    ModalManager.showLoading({ title: 'busy' });
  });
  expect(texts()).toBe('busysharefriend');
  fireEvent.click(screen.getByText('friend'));
  expect(onSelect).toHaveBeenCalledWith({ index: 0, item });
  expect(texts()).toBe('busysharefriend');
});

it('closes a loading box by a tap only when nothing masks the screen', () => {
  show(() => {
    ModalManager.showLoading({ title: 'masked', mask: true });
    ModalManager.showLoading({ title: 'open' });
  });
  fireEvent.click(screen.getByText('masked'));
  expect(texts()).toBe('maskedopen');
  fireEvent.click(screen.getByText('open'));
  expect(texts()).toBe('');
});

it('closes a dialog before it tells the answer, so that the next one can open', () => {
  const onCancel = jest.fn();
  const ask = () => ModalManager.showModal({ title: 'Sure?', onCancel });
  show(() => ModalManager.showModal({ title: 'Delete?', onConfirm: ask }));
  fireEvent.click(screen.getByText('确定'));
  expect(texts()).toBe('Sure?取消确定');
  fireEvent.keyDown(document.body, { key: 'Escape' });
  expect(texts()).toBe('');
  expect(onCancel).toHaveBeenCalledTimes(1);
});
