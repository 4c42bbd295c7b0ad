import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it.each([
  [7, { items: [{ id: 1 }], ready: true, failure: '' }],
  [null, { items: [], ready: true, failure: '' }],
  [
    { status: 'error', message: '系统繁忙' },
    { items: [], ready: false, failure: '系统繁忙' },
  ],
])('asks for memos only when the server knows the user: %j', async (user, shown) => {
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => user,
      'memorandum.user_list': () => ({ objects: [{ id: 1 }] }),
    }),
  );
  const { show, state } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect(state).toMatchObject(shown);
});

it('finishes the next memo before the list has been loaded anew', async () => {
  const finished: unknown[] = [];
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'memorandum.user_list': () => ({ objects: [{ id: 1 }] }),
      'memorandum.user_accomplish': ({ uuid }) => void finished.push(uuid),
    }),
  );
  const { run, delay } = fakePage(workflowStoreOptionsFactory);
  delay('memorandum.user_list');
  void run('finish', { eventData: { uuid: 'm1' } });
  await new Promise((resolve) => setTimeout(resolve));
  await run('finish', { eventData: { uuid: 'm2' } });
  expect(finished).toEqual(['m1', 'm2']);
});
