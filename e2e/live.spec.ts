/*
 * Watches a feeder's live page as its people would: feeding, recording, talking, changing the
 * quality and losing the picture. The feeder is changed through the server and the expectations
 * wait for the app to follow. What reached the feeder is read back from the server.
 */
import { type FrameLocator } from '@playwright/test';

import { FAMILY, feeder, act, open, OWNER } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice, openHomeAlone } from './phone';

/** The live picture moves: only then can it be seen large. */
const picture = (app: FrameLocator) => button(app, '全屏');

test('an owner sees the pet, feeds it, keeps the moment and talks to it', async ({ page, server }) => {
  const app = await open('live', page, server, OWNER);
  await expect(picture(app)).toBeVisible();

  await expectNotice(page, '出粮成功', () => button(app, '一键出粮').click());

  await button(app, '录像').click();
  // Accepts 00:01 to 00:09, so the clock has to have left zero.
  await expect(app.getByText(/^00:0[1-9]$/)).toBeVisible();
  // The first step back ends the recording, and does not leave.
  await expectNotice(page, '录制结束，稍后可在录像下载页面查看视频', () => button(app, '返回').click());
  await expect(app.getByText('视频录制中')).toHaveCount(0);

  // Granted beforehand, so that no question comes between the pointer and the button it holds.
  await server.bench('phones/phone/set', { permissions: { microphone: 'granted' } });
  await app.getByText('实时语音').hover();
  await page.mouse.down();
  // Its sound is off as soon as words are on their way to it.
  await expect(app.locator('video')).toHaveJSProperty('muted', true);
  await page.mouse.up();
  // Asks the server until the words have arrived, which may be a while after the release.
  await expect.poll(async () => (await feeder(server)).heard).toMatchObject({ what: '语音' });
});

test('who watches too sees the quality that the other one chose', async ({ browser, page, server }) => {
  // A context of its own lets the second viewer be signed in as someone else.
  const other = await (await browser.newContext()).newPage();
  await openHomeAlone(other, FAMILY);
  await other.goto(`${server.url}/app/app_kestrino-live?uuid=${(await feeder(server)).uuid}`);
  await expect(other.getByText('高清', { exact: true })).toBeVisible();

  const app = await open('live', page, server, OWNER);
  await app.getByText('高清', { exact: true }).click();
  await app.getByText('720P').click();
  // The other page was not touched; the choice has to reach it by itself.
  await expect(other.getByText('标清', { exact: true })).toBeVisible();
});

test('a picture that was lost comes back by itself', async ({ page, server }) => {
  const app = await open('live', page, server, OWNER);
  await expect(picture(app)).toBeVisible();

  await act(server, 'set', { isConnected: false });
  await expect(app.getByText('设备离线，请检查网络')).toBeVisible();
  // Being offline takes the picture away, so its return below is a new one.
  await expect(picture(app)).toHaveCount(0);
  await act(server, 'set', { isConnected: true });
  await expect(picture(app)).toBeVisible();

  await button(app, '隐私模式').click();
  await expect(button(app, '开启摄像头')).toBeVisible();
  await server.bench('phones/phone/press', { key: 'back' });
  await expect(app.getByText('全部设备')).toBeVisible();
});
