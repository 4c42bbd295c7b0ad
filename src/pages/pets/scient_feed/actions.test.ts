import { fakePage, signInUser } from '#/test/fakePage';

import { findDraft, keepDraft } from '../draft';
import { isComplete, workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);

it('takes back what a field page has changed, and never an older form', async () => {
  const { context, run, show, state } = fakePage(workflowStoreOptionsFactory);
  const type = async (sheet: 'name' | 'weight', value: string) => {
    await run('func7', { eventData: sheet });
    await run('func9', { data: { detail: { value } } });
    await run('applySheet');
  };
  await keepDraft({ name: '半个' });
  await context.store.dispatch('onLoad');
  await show();
  await type('name', '咪咪');
  await show('focus');
  expect(state.formData.name).toBe('咪咪');
  await run('func3', { eventData: 'edit_breed' });
  await keepDraft({ ...(await findDraft()), category_uuid: 'b1' });
  await show('focus');
  expect(state.formData).toMatchObject({ name: '咪咪', category_uuid: 'b1' });

  await type('name', '糯米');
  await type('weight', '-4');
  expect(state.formData.weight).toBeUndefined();
  await type('weight', '4.5');
  await show('focus');
  expect(state.formData).toMatchObject({ name: '糯米', weight: 4.5, category_uuid: 'b1' });
  expect(isComplete(state.formData)).toBe(false);
  expect(isComplete({ ...state.formData, gender: '1', birthday: '2024-01-01' })).toBe(true);
});
