import { setQstoreState } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

let asked: Record<string, unknown>[];
beforeEach(() => {
  signInUser();
  asked = [];
  fakeServer(
    cloudFunctions({
      'order_user.list': (kwargs) => {
        asked.push(kwargs);
        return { objects: [], meta: { offset: 0 } };
      },
    }),
  );
});
afterEach(() => jest.restoreAllMocks());

it('begins with the state that its link names, and keeps what the user chose after that', async () => {
  const { context, show, run } = fakePage(workflowStoreOptionsFactory, { state: 'topay' });
  await run('onLoad');
  await show();
  expect(asked.at(-1)).toMatchObject({ limit: 5, offset: 0, filters: { data__state: 'topay' } });

  context.store.commit('setState', { 'state.activeTab': 'default', 'state.start_day': '2027-01-02' });
  await run('chooseStartTime');
  await show('focus');
  expect(asked.at(-1)!.filters).toEqual({ data__created__gte: '2027-01-02T00:00:00.000' });
});

it('sends people to sign in once, and back when they don’t', async () => {
  setQstoreState({});
  const { show, opened, navigation } = fakePage(workflowStoreOptionsFactory);
  await show();
  await show('focus');
  expect(opened).toEqual(['feature-login']);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  expect(asked).toEqual([]);
});
