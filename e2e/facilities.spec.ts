import { readFile } from 'node:fs/promises';

import { type Page } from '@playwright/test';

import { type Device, type DeviceMember } from '#/records';

import { Phone } from '../server/test/phone';
import { expect, type LocalServer, test } from './fixtures';
import { folder } from './gallery/open';

test.use({ webFolder: folder });

/** Opens the gallery's facilities in the bench's phone; the result starts one and reads what has been printed since. */
async function open(page: Page) {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByText('Facilities').click();
  const log = app.getByTestId('log');
  return async (name: string, text?: string) => {
    if (text !== undefined) await app.getByPlaceholder('text').fill(text);
    const before = (await log.innerText()).length;
    await app.getByText(name, { exact: true }).click();
    return async () => {
      const text = await log.innerText();
      return text.slice(0, text.length - before).trim();
    };
  };
}

const ID = 'KSO01F0001';

/** What a phone tells a feeder that its owner has claimed. */
async function claim(server: LocalServer) {
  const owner = await Phone.signedIn(server.url, '13800000003');
  const { device, device_member: membership } = (await owner.run('device.get_create', {
    device_id: ID,
  })) as unknown as { device: Device; device_member: DeviceMember };
  const [network] = (await server.bench<{ networks: { ssid: string; password: string }[] }>('radio'))
    .networks;
  return {
    deviceID: device.data.device_id,
    mobileUuid: membership.uuid,
    serviceUrls: 'localhost:1883',
    userId: `${membership.data.siteuser_id}`,
    wifiSsid: network!.ssid,
    wifiPwd: network!.password,
  };
}

const isOnline = async (server: LocalServer) =>
  (await server.bench<{ deviceId: string; online: boolean }[]>('feeders')).find(
    ({ deviceId }) => deviceId === ID,
  )!.online;

test('a feeder is found, connected and told its network in pieces, and comes online', async ({
  page,
  server,
}) => {
  const sizes: number[] = [];
  page.on('request', (request) => {
    if (/radio.*write/.test(request.url())) {
      const { bytes } = request.postDataJSON() as { bytes: string };
      sizes.push(Buffer.from(bytes, 'base64').length);
    }
  });
  const start = await open(page);
  await expect.poll(await start('search')).toContain('没有蓝牙权限');
  await server.bench('phones/phone/set', { permissions: { nearby: 'granted' }, bluetooth: false });
  await expect.poll(await start('search')).toContain('蓝牙未开启');
  await expect.poll(await start('power')).toContain('power false');

  await server.bench('phones/phone/set', { bluetooth: true });
  await server.bench(`feeders/${ID}/set`, { radio: 'away' });
  const search = await start('search');
  await expect.poll(search).toContain('search [');
  expect(await search()).not.toContain(ID);
  await server.bench(`feeders/${ID}/set`, { radio: 'refusing' });
  await expect.poll(await start('search')).toContain(ID);

  await expect.poll(await start('connect')).toContain('connect "done"');
  const message = JSON.stringify({
    action: 'wifiNetworkConfigure',
    seq: 'k3x',
    qos: 1,
    data: await claim(server),
  });
  await expect.poll(await start('write', message)).toContain(`${ID} takes nothing.`);
  await server.bench(`feeders/${ID}/set`, { radio: 'fine' });
  sizes.length = 0;
  await expect.poll(await start('write')).toContain('write "done"');
  const length = Buffer.byteLength(message);
  expect(sizes).toEqual([...Array(Math.floor(length / 20)).fill(20), length % 20].filter(Boolean));
  await expect.poll(() => isOnline(server)).toBe(true);

  const disconnected = await start('server');
  await server.bench('phones/phone/set', { bluetooth: false });
  await expect.poll(disconnected).toContain('disconnected');
});

test('on a feeder’s hotspot there is the feeder alone, until it has a network', async ({ page, server }) => {
  const start = await open(page);
  await server.bench('phones/phone/set', { permissions: { location: 'granted' } });
  const networks = await start('networks');
  await expect.poll(networks).toMatch(/"(.+)","\1".*"kr_01F0001"/);
  await expect.poll(await start('join', 'wrong')).toContain('authenticationErrorOccurred');
  await expect.poll(await start('join', 'kestrino2027')).toContain('join "done"');
  const ssid = async () => (await start('ssid'))();
  await expect.poll(ssid).toContain('ssid "Guest"');

  const request = JSON.stringify(await claim(server));
  await server.bench('phones/phone/set', { ssid: 'kr_01F0001' });
  await expect.poll(ssid).toContain('ssid "kr_01F0001"');
  await expect.poll(await start('server')).toContain('Failed to fetch');
  await expect.poll(await start('configure', request)).toContain('configure {"code":1}');
  await expect.poll(() => isOnline(server)).toBe(true);
  // The hotspot is gone, and the phone is back in its home.
  await expect.poll(async () => (await (await start('server'))()).split('\n')[0]).toBe('server 200');
});

test('the microphone is heard at the wanted rate, and a recording plays', async ({ page, server }) => {
  const start = await open(page);
  await expect.poll(await start('capture')).toContain('没有录音权限');
  await server.bench('phones/phone/set', { permissions: { microphone: 'granted' } });

  const captured = await start('capture');
  await expect.poll(captured).toContain('"isStopped":true,"isLoud":true');
  // 16,000 a second, and not the 44,100 or 48,000 of the device; the first may be late.
  const samples = Number(/"samples":(\d+)/.exec(await captured())![1]);
  expect(samples).toBeGreaterThan(8_000);
  expect(samples).toBeLessThan(24_000);

  await expect.poll(await start('record')).toContain('"seconds":2,"peak":1');
});

test('the scanner says that its reader is out of reach, then reads a code once', async ({ page, server }) => {
  let isReachable = false;
  await page.route('**/*.wasm', (route) => (isReachable ? route.continue() : route.abort()));
  const start = await open(page);
  const scanned = await start('scan');
  await server.bench('phones/phone/hold', { code: 'KSO01F0001 客厅' });
  await expect(page.frameLocator('iframe').getByText('网络异常，请检查您的网络')).toBeVisible();
  isReachable = true;
  await expect.poll(scanned).toBe('code {"type":"qr","data":"KSO01F0001 客厅"}');
  await expect(page.frameLocator('iframe').getByText('scan', { exact: true })).toBeVisible();
  expect(await scanned()).toBe('code {"type":"qr","data":"KSO01F0001 客厅"}');
});

test('a broker gets messages whole', async ({ page }) => {
  const published: string[] = [];
  await page.routeWebSocket('ws://broker.test:8083/mqtt', (socket) => {
    const accept = Buffer.from([0x20, 2, 0, 0]);
    socket.onMessage((message) => {
      const [kind] = message as Buffer;
      if (kind === 0x10) socket.send(accept);
      if (kind === 0x30) published.push(message.toString());
    });
  });
  const start = await open(page);
  await expect.poll(await start('publish')).toContain('lost');
  expect(published).toHaveLength(1);
  expect(published[0]).toMatch(/voice客厅$/);
});

test('the phone turns for a page, and back', async ({ page }) => {
  await page.setViewportSize({ width: 1440, height: 900 });
  const start = await open(page);
  await expect.poll(await start('landscape')).toBe('landscape [[800,360],[360,800]]');
});

test('a picture is saved whole, and documents show over the app', async ({ page, server }) => {
  const start = await open(page);
  await server.bench('phones/phone/set', { permissions: { photos: 'granted' } });
  const download = page.waitForEvent('download');
  await start('save');
  const saved = await (await download).path();
  expect((await readFile(saved)).equals(await readFile('assets/images/launcher.png'))).toBe(true);

  const sheet = page.getByRole('dialog');
  await start('download');
  await expect(sheet.frameLocator('iframe').locator('img')).toBeVisible();
  await sheet.getByRole('button', { name: '关闭' }).click();

  await start('open');
  await expect(sheet.frameLocator('iframe').getByText('隐私').first()).toBeVisible();
});
