import { answer, type Caller, forAnyone, listOf, record, recordOf, text } from './registry';

test('the log names a wrong argument, however deep, and never its value', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const operation = forAnyone({ formData: recordOf({ images: listOf(text), extra: record }) }, () => {});
  const args = { formData: { images: ['a.webp', { password: 'secret' }] } };
  const reply = await answer(operation, args, {} as Caller, 'feedback.create');
  expect(reply).toEqual({ status: 'error', message: '参数错误' });
  expect(warn.mock.calls).toEqual([['feedback.create: wrong argument formData.images.1']]);
});
