/*
 * Runs the message actions on a fake page and server to check that competing answers to one
 * invitation lead to a single request.
 */
import { type Message, SHARE_INVITATION } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('sends one answer to an invitation, and says when it came too late', async () => {
  const data = { type: '1', name: SHARE_INVITATION, device_uuid: 'd1', member_uuid: 'me' };
  const invitation = { id: 5, uuid: 'm5', data } as Message;
  // This also serves as the server's memory: once it has an entry, the list returns the message
  // with an empty device_uuid.
  const answers: string[] = [];
  fakeServer(
    cloudFunctions({
      'member.get_user_message': () => ({
        objects: [{ ...invitation, data: { ...data, device_uuid: answers.length ? '' : 'd1' } }],
        count_aggs: { type1_count: 1 },
      }),
      'device_member.agree_share_invite': ({ message_id }) => {
        answers.push(`agreed to ${String(message_id)}`);
        return { object: { result: 'invalid' } };
      },
      'device_member.refuse_share_invite': () => void answers.push('refused'),
    }),
  );
  const { show, run, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect([state.counts.type1_count, state.items[0]!.data.device_uuid]).toEqual([1, 'd1']);
  // The three start in the same turn, before the first has been answered.
  await Promise.all([
    run('agreeInvite', { eventData: invitation }),
    run('agreeInvite', { eventData: invitation }),
    run('refuseInvite', { eventData: invitation }),
  ]);
  // The invalid result is no error status, so it ends in a toast; "refused" is missing because the
  // first answer was still under way.
  expect([answers, messages]).toEqual([['agreed to 5'], ['该分享已失效']]);
  expect(state.items[0]!.data.device_uuid).toBe('');
});
