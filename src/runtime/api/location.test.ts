/*
 * Checks how a position is obtained, translated and passed on, with the phone, the server and the
 * dialogs replaced. By default everything is granted and the phone reports one fixed position;
 * each test then changes the one step it is about. Failures are expected as resolved answers with
 * a `message_type`, not as rejections. The last test covers the positions of a task, which are
 * posted to the addresses registered for it.
 */
import { androidPermissions } from '#/platform/androidPermissions';
import { location } from '#/platform/location';
import { Api } from '#/services/api';

import { dialogs } from '../overlays/requests';
import { addNotify, doNotify, getLocation } from './location';

/**
 * The phone's own 30 and 120 differ from the server's 31 and 121, so a result shows which of the
 * two it came from.
 */
const position = {
  latitude: 30,
  longitude: 120,
  accuracy: 15,
  altitude: 31,
  altitudeAccuracy: null,
  heading: 90,
  speed: null,
};
let asked: jest.Mock;
/**
 * Read when a dialog is requested, so a test has to set it before it calls `getLocation`.
 */
let answer: 'confirm' | 'cancel';
let stopServing: () => void;

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(location, 'status').mockResolvedValue('granted');
  jest.spyOn(location, 'request').mockResolvedValue('granted');
  jest.spyOn(location, 'currentPosition').mockResolvedValue(position);
  jest.spyOn(androidPermissions, 'request').mockResolvedValue({});
  asked = jest.fn(() => void Promise.resolve().then(dialogs[answer]));
  stopServing = dialogs.serve(asked);
});
afterEach(() => {
  stopServing();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it('explains before the phone asks, and remembers a refusal', async () => {
  jest.mocked(location.status).mockResolvedValue('undetermined');
  answer = 'cancel';
  await expect(getLocation()).resolves.toMatchObject({
    errMsg: 'getLocation:fail',
    status: 'error',
    message: '请授权获取地理位置权限(modalCancel)',
  });
  // Answered from the remembered refusal: the status is still undetermined, yet the dialog count
  // stays at one.
  await expect(getLocation()).resolves.toMatchObject({ message_type: 'rejectGetLocation' });
  expect(asked).toHaveBeenCalledTimes(1);
  expect(androidPermissions.request).not.toHaveBeenCalled();

  // Once the phone itself reports the permission as granted, the remembered refusal no longer
  // stands in the way.
  jest.mocked(location.status).mockResolvedValue('granted');
  await expect(getLocation()).resolves.toMatchObject({ status: 'success' });
});

// Each case breaks a different step. For "requestMultipleFail" the status reads granted at the
// first look and undetermined from then on; undetermined at once would lead into the dialog path
// of the test above.
it.each([
  ['denied', () => jest.mocked(location.status).mockResolvedValue('denied')],
  [
    'requestMultipleFail',
    () => jest.mocked(location.status).mockResolvedValueOnce('granted').mockResolvedValue('undetermined'),
  ],
  ['requestForegroundFail', () => jest.mocked(location.request).mockResolvedValue('denied')],
  ['exception', () => jest.mocked(location.currentPosition).mockRejectedValue(new Error('off'))],
])('answers "%s" without a dialog', async (message_type, arrange) => {
  arrange();
  await expect(getLocation()).resolves.toMatchObject({ status: 'error', message_type });
  expect(asked).not.toHaveBeenCalled();
});

it('gives up after ten seconds', async () => {
  jest.useFakeTimers();
  // Never settles, so only the time limit can end the call.
  jest.mocked(location.currentPosition).mockReturnValue(new Promise(() => {}));
  const waiting = getLocation();
  await jest.advanceTimersByTimeAsync(10_000);
  await expect(waiting).resolves.toMatchObject({ message_type: 'timeout', message: '获取位置信息超时' });
});

// When the server can't translate, the call still succeeds, with the phone's own coordinates.
it.each([
  [{ status: 'success', object: [31, 121] }, 31, 121],
  [{ status: 'error' }, 30, 120],
])('translates when asked to, if the server can: %j', async (data, latitude, longitude) => {
  jest.spyOn(Api, 'fetch').mockResolvedValue({ data });
  // An exact comparison: altitude and heading are not passed on, the accuracy appears under two
  // names, and an unknown speed stays null.
  await expect(getLocation({ type: 'gcj02' })).resolves.toEqual({
    errMsg: 'getLocation:ok',
    status: 'success',
    message_type: 'success',
    accuracy: 15,
    horizontalAccuracy: 15,
    latitude,
    longitude,
    speed: null,
  });
});

// Three registrations lead to two posts, since the one without an address is passed over. The
// first post rejects, and the second must go out all the same.
it("posts a task's positions to everybody registered, also after a failure", async () => {
  jest.spyOn(Api, 'fetch').mockResolvedValue({ data: { status: 'success', object: [31, 121] } as never });
  const post = jest
    .fn()
    .mockRejectedValueOnce(new Error('unreachable'))
    .mockResolvedValue({ text: async () => 'ok' });
  globalThis.fetch = post;
  addNotify('walk', {});
  addNotify('walk', { notify_url: 'https://one.example' });
  addNotify('walk', { notify_url: 'https://two.example' });
  await doNotify('walk', { locations: [{ coords: { latitude: 30, longitude: 120 } }] });
  // Nobody is registered for this name, so it adds no post to the list below.
  await doNotify('other', {});
  expect(post.mock.calls.map(([url]) => url as string)).toEqual([
    'https://one.example',
    'https://two.example',
  ]);
  // Each receiver gets its own registration back as `option`, and the positions after translation:
  // 31 and 121 in place of 30 and 120.
  expect(JSON.parse((post.mock.calls[1] as [string, { body: string }])[1].body)).toEqual({
    option: { notify_url: 'https://two.example' },
    response: { locations: [{ coords: { latitude: 31, longitude: 121 } }] },
  });
});
