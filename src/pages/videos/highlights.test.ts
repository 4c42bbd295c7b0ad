import { publishDeviceMembers } from '#/runtime/devices';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './device_video_list/actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const CREATED = '2027-02-28T10:00:00.000';

it.each([
  ['1', '2027-02-28', 'own', '2027-02-28T00:00:00.000', '2027-03-01T00:00:00.000'],
  ['2', '2027-03-01', 'owner', '2027-03-01T00:00:00.000', '2027-03-02T00:00:00.000'],
  ['2', '2027-02-28', 'owner', CREATED, '2027-03-01T00:00:00.000'],
])('asks for one China day, and nothing from before a share: %s %s', async (auth, day, whose, from, to) => {
  publishDeviceMembers(null);
  const asked: unknown[] = [];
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
        asked.push(filters);
        return { objects: [] };
      },
    }),
  );
  const { run } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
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
