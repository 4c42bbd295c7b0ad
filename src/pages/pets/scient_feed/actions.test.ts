/*
 * Drives the actions of the pet form through a fake page, to check when a stored draft may replace
 * the form.
 */
import { fakePage, signInUser } from '#/test/fakePage';

import { findDraft, keepDraft } from '../draft';
import { isComplete, workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);

it('takes back what a field page has changed, and never an older form', async () => {
  const { run, show, state } = fakePage(workflowStoreOptionsFactory);
  // Enters a value in three steps: open the sheet, change its text, confirm.
  const type = async (sheet: 'name' | 'weight', value: string) => {
    await run('func7', { eventData: sheet });
    await run('func9', { data: { detail: { value } } });
    await run('applySheet');
  };
  await show();
  await type('name', '咪咪');
  // On another way somebody has begun to enter a pet, and may go on with it.
  await keepDraft({ name: '半个' });
  // This form has not opened a field page yet, so the stored draft is neither taken nor dropped.
  await show('focus');
  expect([state.formData.name, await findDraft()]).toEqual(['咪咪', { name: '半个' }]);
  await run('func3', { eventData: 'edit_breed' });
  // Plays the part of the field page: func3 has stored the form, so the merge keeps its name.
  await keepDraft({ ...(await findDraft()), category_uuid: 'b1' });
  await show('focus');
  expect(state.formData).toMatchObject({ name: '咪咪', category_uuid: 'b1' });

  await type('name', '糯米');
  await type('weight', '-4');
  // Math.max turns -4 into 0, which then becomes undefined.
  expect(state.formData.weight).toBeUndefined();
  await type('weight', '4.5');
  // The draft was dropped at the last focus, so this one must not undo 糯米.
  await show('focus');
  expect(state.formData).toMatchObject({ name: '糯米', weight: 4.5, category_uuid: 'b1' });
  expect(isComplete(state.formData)).toBe(false);
  expect(isComplete({ ...state.formData, gender: '1', birthday: '2024-01-01' })).toBe(true);
});
