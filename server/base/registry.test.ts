import { answer, type Caller, forAnyone, listOf, maybe, record, recordOf, text } from './registry';

test('the log names a wrong argument, however deep, and never its value', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const operation = forAnyone({ formData: recordOf({ images: listOf(text), extra: record }) }, () => {});
  const args = { formData: { images: ['a.webp', { password: 'secret' }] } };
  const reply = await answer(operation, args, {} as Caller, 'feedback.create');
  expect(reply).toEqual({ status: 'error', message: '参数错误' });
  expect(warn.mock.calls).toEqual([['feedback.create: wrong argument formData.images.1']]);
});

test('a field that did not come is none, so that an update with the others keeps what is stored', async () => {
  const form = recordOf({ name: maybe(text), note: maybe(text) });
  const operation = forAnyone({ formData: form }, ({ formData }) => ({ fields: Object.keys(formData) }));
  const reply = await answer(operation, { formData: { name: '小满', note: null } }, {} as Caller);
  expect(reply).toMatchObject({ fields: ['name'] });
});
