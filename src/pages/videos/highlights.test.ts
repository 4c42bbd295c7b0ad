/*
 * Runs the shared highlight actions through the device page, against a fake server and fake page.
 * The tests cover the time range that is asked for, the change of day at midnight in China, and a
 * star turned while a list is loading. `open` builds the page for a given role and records the
 * filters of its list requests.
 */
import { publishDeviceMembers } from '#/runtime/devices';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './device_video_list/actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const CREATED = '2027-02-28T10:00:00.000';

/** The device page, its membership's role, and the filters of its lists. */
function open(auth: string, objects: object[] = []) {
  publishDeviceMembers(null);
  // Returned while still empty; the server's handler pushes to the same array as requests come in.
  const asked: { data__start_time__range?: string[] }[] = [];
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({
        object: { uuid: 'd1', data: {} },
        device_member: {
          uuid: 'own',
          created: CREATED,
          data: { auth, parent_device_member_uuid: auth === '1' ? '' : 'owner' },
        },
      }),
      'video.list': ({ filters }) => {
        asked.push(filters as object);
        return { objects };
      },
      'video.add_delete_video': () => ({ object: { data: { active: true } } }),
    }),
  );
  return { ...fakePage(workflowStoreOptionsFactory, { uuid: 'd1' }), asked };
}

// The owner and the first day after the share get whole days. On the day of the share itself, its
// creation at ten is later than midnight and becomes the start. The end is the next midnight, here
// also across the end of February.
it.each([
  ['1', '2027-02-28', 'own', '2027-02-28T00:00:00.000', '2027-03-01T00:00:00.000'],
  ['2', '2027-03-01', 'owner', '2027-03-01T00:00:00.000', '2027-03-02T00:00:00.000'],
  ['2', '2027-02-28', 'owner', CREATED, '2027-03-01T00:00:00.000'],
])('asks for one China day, and nothing from before a share: %s %s', async (auth, day, whose, from, to) => {
  const { run, asked } = open(auth);
  await run('func7', { data: day });
  expect(asked).toEqual([
    {
      data__device_member_uuid: whose,
      data__state__in: ['finish'],
      data__type: 'interest',
      data__start_time__range: [from, to],
    },
  ]);
});

it('goes on to the new day when it showed today, not from a day that was chosen', async () => {
  // China is eight hours ahead of UTC: 15:00 UTC is 23:00 on 1 January there, and 17:00 UTC is
  // 01:00 on 2 January.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2027, 0, 1, 15));
  const { run, show, state } = open('1');
  await show();
  now.mockReturnValue(Date.UTC(2027, 0, 1, 17));
  await show('focus');
  expect(state.date).toBe('2027-01-02');
  await run('func7', { data: '2027-01-01' });
  // It is now 3 January in China. The chosen 1 January was not today when the page was last seen,
  // so it stays.
  now.mockReturnValue(Date.UTC(2027, 0, 2, 17));
  await show('focus');
  expect(state.date).toBe('2027-01-01');
});

it('keeps a star that was turned while the list was on its way', async () => {
  const { run, show, delay, state } = open('1', [{ id: 1, uuid: 'v', data: { is_collect: false } }]);
  await show();
  const deliver = delay('video.list');
  const shown = show('focus');
  // Waiting for a timer lets the pending promises run, so that the list request is out before the
  // star is turned.
  await new Promise((resolve) => setTimeout(resolve));
  await run('func3', { eventData: state.items[0] });
  deliver();
  await shown;
  // The delayed list was asked for before the turn and its video was set up without a star, so the
  // later turn has to win.
  expect(state.items).toMatchObject([{ data: { is_collect: true } }]);
});
