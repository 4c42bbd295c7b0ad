/*
 * Runs the desiccant actions against a fake server: the arithmetic of changing the cycle,
 * refusals, and a late answer that meets a reset.
 */
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * Opens the page with the given membership. `sent` collects the update requests, and `shown` reads
 * the state anew on each call. With a `message`, each update is refused with it.
 */
async function open(member: { dryer_config?: string | null; dryer_days: number }, message?: string) {
  const sent: unknown[] = [];
  serveDevice(
    { member },
    {
      'device_member.update': ({ formData }) => {
        sent.push(formData);
        return message && { status: 'error', message };
      },
    },
  );
  const page = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await page.show();
  const shown = () => {
    const { dryer_config, dryer_days } = page.state.device_member!.data;
    return [dryer_config, dryer_days];
  };
  return { ...page, sent, shown };
}

// Going to '15' takes 4 days and going to '28' adds 4: 3 becomes -1, 24 becomes 28. A membership
// without a cycle counts as one that changes to '15'.
it.each([
  ['28', 3, '15', -1],
  ['28', 28, '15', 24],
  ['15', 24, '28', 28],
  [null, 10, '15', 6],
  ['15', 10, '28', 14],
])('goes from %s days with %i left to %s with %i', async (dryer_config, dryer_days, eventData, left) => {
  const { run, sent, shown } = await open({ dryer_config, dryer_days });
  await run('func6', { eventData });
  // The second tap picks the cycle already set, so it must neither send nor move the days again.
  await run('func6', { eventData });
  expect(sent).toEqual([{ dryer_config: eventData, dryer_days: left }]);
  expect(shown()).toEqual([eventData, left]);
});

it('shows what is true when a change is refused', async () => {
  const { run, shown, messages } = await open({ dryer_config: '28', dryer_days: 3 }, '暂无权限');
  await run('func5');
  await run('func6', { eventData: '15' });
  await run('func2');
  expect(shown()).toEqual(['28', 3]);
  // One message for the refused cycle and one for the refused reset.
  expect(messages).toEqual(['暂无权限', '暂无权限']);
});

it('keeps the days of a new pack when an answer from before it comes late', async () => {
  const { run, show, delay, shown } = await open({ dryer_config: '28', dryer_days: 3 });
  const deliver = delay('device.user_get');
  const early = show('active');
  // Lets the load get as far as its held request before the reset begins.
  await new Promise((resolve) => setTimeout(resolve));
  await run('func2');
  deliver();
  await early;
  // The late answer still says 3 days; the 28 of the reset must survive it.
  expect(shown()).toEqual(['28', 28]);
});
