/*
 * Runs recordings and posters through the server's own requests, against streams drawn in real
 * time. The tests share one temporary data folder and the same records, and the later two name
 * feeders of their own. As pictures come from a background loop, the tests poll for an effect
 * before they go on.
 */
import fs, { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { serverSettings } from '../../base/settings';
import { ask, home, person, records } from '../../test/fixture';
import { watch } from './live';

jest.mock('../../base/socket', () => ({ push: () => {} }));

const folder = mkdtempSync(path.join(os.tmpdir(), 'drowsel-'));
serverSettings.dataFolder = folder;
afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Sets no limit of its own: a condition that never holds runs into Jest's timeout.
 */
async function until(holds: () => boolean): Promise<void> {
  while (!holds()) await new Promise((resolve) => setTimeout(resolve, 20));
}

test('a recording ends alone, whatever becomes of it', async () => {
  const { device, memberships } = home();
  const record = (name: 'create' | 'stop', who: string) =>
    ask(who, `tc_cloud_biz.${name}_record_task`, { device_id: device.data.device_id });
  let shown = 0;
  // Counts from the call: after 10 pictures it waits for the 14th, so earlier ones prove nothing.
  const somethingIsShown = () => {
    const before = shown;
    return until(() => shown > before + 3);
  };

  await record('create', 'owner');
  // Must follow the recording, which starts the stream: watch adds nobody where none runs.
  watch(device, { show: () => void (shown += 1), end: () => {} });
  await somethingIsShown();
  // The disk is full.
  const log = jest.spyOn(console, 'error').mockImplementation();
  // The film is written with this, so the recorder's next write throws inside show; push then
  // drops that viewer alone.
  const write = jest.spyOn(fs, 'writeFileSync').mockImplementation(() => {
    throw new Error('ENOSPC');
  });
  await until(() => log.mock.calls.length > 0);
  expect(await record('stop', 'owner')).toEqual({ status: 'success', message: '录像未能保存' });
  write.mockRestore();
  expect(readdirSync(path.join(folder, 'unfinished'))).toEqual([]);
  await somethingIsShown();

  // The machine sleeps for 40 seconds, and somebody is taken off the feeder while they record.
  await record('create', 'family');
  await somethingIsShown();
  const { now } = Date;
  // Shorter than the 60 seconds of PATIENCE, so the stream survives the jump; sound is made up for
  // one second, 50 packets instead of 2000.
  jest.spyOn(Date, 'now').mockImplementation(() => now() + 40_000);
  await somethingIsShown();
  // No stop follows: the recorder's next show finds that filming is no longer allowed, and files
  // the film itself.
  await ask('owner', 'device_member.delete', { id: memberships.family.id });
  await until(() => records.videos.all().length > 0);
  const [video] = records.videos.all();
  expect(video!.data).toMatchObject({ member_uuid: memberships.family.data.member_uuid, type: 'camera' });
  await somethingIsShown();

  const device_member_uuid = memberships.owner.uuid;
  await ask('owner', 'mqtt.set_operate_device_camera', { switchStatus: 'on', device_member_uuid });
  await until(() => device.data.poster.endsWith('.jpg'));
});

test('the picture of a home stays with nobody who gets its feeder later', async () => {
  const { device } = home('KSO01T0002');
  let shown = 0;
  const ended = jest.fn();
  await ask('owner', 'tc_cloud_biz.create_record_task', { device_id: device.data.device_id });
  watch(device, { show: () => void (shown += 1), end: ended });
  await until(() => shown > 3);
  await ask('owner', 'device.delete', { id: device.id });
  await until(() => ended.mock.calls.length > 0);
  // Viewers are ended before push decides about the last picture, so a poster kept by mistake
  // would appear only after that.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(device.data.poster).toBe('blank.png');
});

test('a feeder looks at its home anew for whoever begins to share it', async () => {
  const { device, memberships } = home('KSO01T0003');
  const guest = person('guest');
  const device_member_uuid = memberships.owner.uuid;
  await ask('owner', 'device_member.share_invite', { member_uuid: guest.uuid, device_member_uuid });
  const invitation = records.messages.find(({ data }) => data.member_uuid === guest.uuid)!;
  await ask('guest', 'device_member.agree_share_invite', { message_id: invitation.id });
  await until(() => device.data.poster !== 'blank.png');
  const { object } = await ask('guest', 'device.user_get', { uuid: device.uuid });
  expect(object.data.poster).toBe(device.data.poster);
});
