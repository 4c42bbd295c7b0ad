import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('shows a new nickname also when an answer from before it comes last', async () => {
  let nickname = '小满';
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { id: 1, uuid: 'm1', data: { nickname } } }),
    }),
  );
  const { show, delay, state } = fakePage(workflowStoreOptionsFactory);
  const deliver = delay('member.get_create_member');
  const first = show();
  await new Promise((resolve) => setTimeout(resolve));
  nickname = '满满';
  await show('focus');
  deliver();
  await first;
  expect(state.member?.data.nickname).toBe('满满');
});
