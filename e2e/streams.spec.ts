import { expect } from '@playwright/test';

import { Phone } from '../server/test/phone';
import { test } from './fixtures';
import { open } from './gallery/open';

test('a live picture begins at once, stays at the present moment and tells when it breaks', async ({
  page,
  server,
}) => {
  const phone = await Phone.signedIn(server.url, '13800000001');
  const { deviceItems } = await phone.run('device_member.main_list', { page: '1' });
  const [device] = (
    deviceItems as { data: Record<string, string>; current_device_member: { uuid: string } }[]
  ).filter(({ data }) => data.device_id === 'KSO01A0001');
  const device_member_uuid = device!.current_device_member.uuid;
  const push = { stream: '1080p', wait_resp: true, device_member_uuid };
  expect(await phone.run('mqtt.send_push_cmd', push)).toEqual({ status: 'success' });

  const events = await open(page, `Streams#live:${device!.data.push_url_1080}`, server.url);
  await expect.poll(events).toContain('playing');
  const video = page.locator('video');
  const state = () =>
    video.evaluate((it: HTMLVideoElement) => ({
      width: it.videoWidth,
      seconds: it.currentTime,
      behind: it.buffered.end(it.buffered.length - 1) - it.currentTime,
    }));
  expect(await state()).toMatchObject({ width: 960 });

  // A quality is another size of the same stream.
  await phone.run('mqtt.send_push_cmd', { ...push, stream: '720p' });
  await expect.poll(async () => (await state()).width).toBe(640);
  const { seconds } = await state();
  await expect.poll(async () => (await state()).seconds).toBeGreaterThan(seconds + 1);
  await expect.poll(async () => (await state()).behind).toBeLessThan(1.5);

  // Where the network is too slow for it, it begins anew instead of falling behind.
  const network = await page.context().newCDPSession(page);
  const slowDown = (downloadThroughput: number) =>
    network.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      uploadThroughput: -1,
      downloadThroughput,
    });
  await slowDown(30_000);
  await page.getByRole('button', { name: 'pause' }).click();
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'pause' }).click();
  await page.waitForRequest(/\/live\//);
  await page.waitForRequest(/\/live\//);
  await slowDown(-1);
  await expect
    .poll(async () => (await events()).filter((event) => event === 'playing').length)
    .toBeGreaterThan(1);

  expect(await events()).not.toContain('stopped');
  await phone.run('mqtt.set_operate_device_camera', { switchStatus: 'on', device_member_uuid });
  await expect.poll(events).toContain('stopped');
});
