import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { linkedPets, workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

function openForm(query: object) {
  const created: unknown[] = [];
  const requests = fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { uuid: 'me' } }),
      'pet.list': () => ({ objects: ['cat', 'dog'].map((uuid) => ({ uuid, data: { name: uuid } })) }),
      'memorandum.create': ({ formData }) => void created.push(formData),
    }),
  );
  return { ...fakePage(workflowStoreOptionsFactory, query), created, requests };
}

it('saves what was chosen, whatever was looked at in between', async () => {
  const { run, show, state, created, opened, messages, navigation } = openForm({ uuid: 'bath' });
  await show();
  await run('save');
  expect([created, messages]).toEqual([[], ['计划时间没有填!']]);

  await run('chooseDate', { data: { detail: { value: '2028-02-29' } } });
  await run('chooseTime', { data: { detail: { value: '08:05' } } });
  await run('choose', { eventData: { cycle: 'week' } });
  await run('openChoice');
  await run('tick', { eventData: 'dog' });
  await run('savePets');
  // Ticks that were not saved are gone.
  await run('openChoice');
  await run('tick', { eventData: 'cat' });
  await run('close');
  await show('focus');
  expect(linkedPets(state).map(({ uuid }) => uuid)).toEqual(['dog']);

  await Promise.all([run('save'), run('save')]);
  expect(created).toEqual([
    {
      category_uuid: 'bath',
      start_date: '2028-02-29T00:00:00.000',
      start_time: '08:05',
      cycle: 'week',
      notify: '0',
      remark: '',
      pet_uuids: ['dog'],
    },
  ]);
  expect(opened).toEqual([expect.stringContaining('memorandum_list')]);
  await show('focus');
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('tells that a memo may have been saved when the answer got lost', async () => {
  fakeServer({});
  const { run, state, messages, opened } = fakePage(workflowStoreOptionsFactory, { uuid: 'bath' });
  state.formData.start_time = '08:05';
  await run('save');
  expect([messages, opened]).toEqual([['备忘录可能已保存，请先查看列表'], []]);
});

it('goes back without a kind of memo, and asks for nothing', async () => {
  const { show, navigation, requests } = openForm({});
  await show();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(requests).toEqual([]);
});
