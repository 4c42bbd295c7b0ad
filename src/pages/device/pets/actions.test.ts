/*
 * Checks the choice of pets through the page's actions, against a faked server. The first test
 * follows one choice from the links already stored to the list that is sent; the second lets
 * loading fail before and after a success.
 */
import { type Pet } from '#/records';
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * Holds just the fields these tests need, hence the cast; a pet with 'm1' is already linked to the
 * device.
 */
const pet = (uuid: string, type: string, device_member_uuid = '') =>
  ({ uuid, data: { type, device_member_uuid } }) as Pet;

it('links pets of one kind, and keeps the choice while a new pet is made', async () => {
  const pets = [pet('c1', 'cat', 'm1'), pet('d1', 'dog'), pet('c2', 'cat', 'm2')];
  const sent: { uuid: string; is_rela: boolean }[][] = [];
  serveDevice(
    {},
    {
      'auto_group_pet.list': () => ({ objects: pets }),
      'device.rela_pets': ({ pets: chosen }) => void sent.push(chosen as (typeof sent)[number]),
    },
  );
  const { run, show, messages } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  // c1 is chosen from the start through 'm1', so adding the dog mixes two kinds and nothing is
  // sent.
  await run('func5', { eventData: pets[1] });
  await run('func6');
  expect([sent, messages]).toEqual([[], ['只能关联同类宠物']]);

  await run('func5', { eventData: pets[0] });
  pets.push(pet('d2', 'dog'));
  // d2 is new in the list that this show fetches, while the choice of d1 has to survive it.
  await show('focus');
  await run('func6');
  // The whole list is sent, with the pets not chosen marked false, not just the chosen one.
  expect(sent[0]!.map(({ uuid, is_rela }) => [uuid, is_rela])).toEqual([
    ['c1', false],
    ['d1', true],
    ['c2', false],
    ['d2', false],
  ]);
});

it('offers to try again when the pets could not be loaded, and keeps them once they are there', async () => {
  // Each show takes one answer: a refusal, an empty list, then a refusal that must not wipe what
  // is there.
  const answers = [{ status: 'error', message: '请求超时' }, { objects: [] }, { status: 'error' }];
  serveDevice({}, { 'auto_group_pet.list': () => answers.shift()! });
  const { show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  expect(state.device).toBeUndefined();
  await show();
  await show();
  expect([state.device?.uuid, state.pets]).toEqual(['d1', []]);
});
