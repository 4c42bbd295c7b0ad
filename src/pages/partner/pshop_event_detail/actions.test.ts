/*
 * Checks joining an event and loading it, by running the page's actions against a fake server and
 * reading the collected messages, navigation and state.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const event = { uuid: 'spring', data: { name: '春日遛弯节' } };

it('joins once for two taps, and stays when the server refuses', async () => {
  // The first join is refused; the second gets an empty reply, which counts as success.
  const answers = [{ status: 'error', message: '活动已结束' }, {}];
  const joined: unknown[] = [];
  fakeServer(
    cloudFunctions({
      'pshop_event.list': () => ({ objects: [event] }),
      'pshop_event.join': (kwargs) => {
        joined.push(kwargs);
        return answers.shift();
      },
    }),
  );
  const { messages, navigation, run, show } = fakePage(workflowStoreOptionsFactory, { uuid: 'spring' });
  await show();
  // Both taps start before the first has finished, so a single recorded request shows that they
  // share one run.
  await Promise.all([run('func2'), run('func2')]);
  expect([joined, messages]).toEqual([[{ pshop_event_uuid: 'spring' }], ['活动已结束']]);
  expect(navigation.goBack).not.toHaveBeenCalled();

  await Promise.all([run('func2'), run('func2')]);
  expect([joined.length, messages.at(-1)]).toEqual([2, '参与成功']);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it('keeps the event without a network, and drops it once it is gone', async () => {
  const objects = [event];
  const server = cloudFunctions({ 'pshop_event.list': () => ({ objects }) });
  fakeServer(server);
  const { messages, show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'spring' });
  await show();
  // Without routes the request fails like a missing network, and the event loaded before must
  // survive that.
  fakeServer({});
  await show('focus');
  expect([state.data, messages]).toMatchObject([event, ['网络异常，请检查您的网络']]);

  // Emptying the shared array changes what the same server answers: a successful reply without
  // rows clears the record, unlike a failed request.
  objects.length = 0;
  fakeServer(server);
  await show('focus');
  expect(state).toEqual({ data: null, failure: '记录不存在' });
});
