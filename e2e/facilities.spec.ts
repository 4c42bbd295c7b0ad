import { readFile } from 'node:fs/promises';

import { type Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { folder } from './gallery/open';

test.use({ webFolder: folder });

/** Opens the gallery's facilities in the bench's phone; the result starts one and reads what has been printed since. */
async function open(page: Page) {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByText('Facilities').click();
  const log = app.getByTestId('log');
  return async (name: string) => {
    const before = (await log.innerText()).length;
    await app.getByText(name, { exact: true }).click();
    return async () => {
      const text = await log.innerText();
      return text.slice(0, text.length - before).trim();
    };
  };
}

test('the microphone is heard at the wanted rate, and a recording plays', async ({ page, server }) => {
  const start = await open(page);
  await expect.poll(await start('capture')).toContain('没有录音权限');
  await server.bench('phones/phone/set', { permissions: { microphone: 'granted' } });

  const captured = await start('capture');
  await expect.poll(captured).toContain('"isStopped":true,"isLoud":true');
  // Two seconds of 16,000 samples, two bytes each; the first sounds may be late.
  const bytes = Number(/"bytes":(\d+)/.exec(await captured())![1]);
  expect(bytes).toBeGreaterThan(45_000);
  expect(bytes).toBeLessThan(68_000);

  await expect.poll(await start('record')).toContain('"seconds":2,"peak":1');
});

test('the scanner reads what is held before the camera, once', async ({ page, server }) => {
  const start = await open(page);
  const scanned = await start('scan');
  await server.bench('phones/phone/hold', { code: 'KSO01F0001 客厅' });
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

test('a picture is saved whole, and a document shows over the app', async ({ page, server }) => {
  const start = await open(page);
  await server.bench('phones/phone/set', { permissions: { photos: 'granted' } });
  const download = page.waitForEvent('download');
  await start('save');
  const saved = await (await download).path();
  expect((await readFile(saved)).equals(await readFile('assets/images/launcher.png'))).toBe(true);

  await start('open');
  await expect(page.getByRole('dialog').frameLocator('iframe').getByText('隐私').first()).toBeVisible();
});
