/*
 * Taps the reminder switch twice before the first answer arrives, to check the order of the
 * commands and the final value.
 */
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('sends every tap in its order, and ends where the last one was', async () => {
  const sent: unknown[] = [];
  serveDevice({}, { 'mqtt.send_camera_set': ({ status }) => void sent.push(status) });
  const { show, run, state, delay } = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await show();
  // Holds the answers back, so both taps are made while the first is still waiting.
  const deliver = delay('mqtt.send_camera_set');
  const taps = [true, false].map((data) => run('func6', { data }));
  expect(state.device?.data.switch_notify_status).toBe('off');
  deliver();
  await Promise.all(taps);
  // On is sent as 1 and off as 2, hence [1, 2].
  expect([sent, state.device?.data.switch_notify_status]).toEqual([[1, 2], 'off']);
});
