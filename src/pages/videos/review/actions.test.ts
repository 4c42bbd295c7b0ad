/*
 * Checks on a fake page and server that a refused day is asked for again when it is tapped once
 * more, and that a recording without an end is left out.
 */
import { chinaDay, DAY } from '#/records';
import { publishDeviceMembers } from '#/runtime/devices';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('loads a day anew that could not be loaded, with the next tap on it', async () => {
  publishDeviceMembers(null);
  const times = { start_time: '2027-01-01T07:30:00.000', end_time: '2027-01-01T07:45:00.000' };
  const recording = { id: 1, data: times };
  // Used up in order, one for each request: today's two recordings, the refusal for yesterday,
  // then yesterday without any. Each list is shorter than a full page, so a load asks just once.
  const replies: object[] = [
    { objects: [recording, { id: 2, data: { start_time: '2027-01-01T07:30:00.000' } }] },
    { status: 'error', message: '暂无权限' },
    { objects: [] },
  ];
  fakeServer(
    cloudFunctions({
      'device.user_get': () => ({
        object: { uuid: 'd1', data: {} },
        device_member: { uuid: 'own', data: { auth: '1' } },
      }),
      'video.list': () => replies.shift()!,
    }),
  );
  const { run, show, state } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  // One without an end has no place on the timeline.
  expect(state.videos).toMatchObject([recording]);
  const yesterday = { eventData: chinaDay(Date.now() - DAY) };
  await run('func5', yesterday);
  // `ready` tells the two empty results apart: false after the refusal, true once the server has
  // answered with no recordings.
  expect([state.videos, state.ready]).toEqual([[], false]);
  await run('func5', yesterday);
  expect([state.videos, state.ready]).toEqual([[], true]);
});
