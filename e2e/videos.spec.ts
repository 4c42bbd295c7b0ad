import { type FrameLocator, type Page } from '@playwright/test';

import { feeder, act, open, OWNER } from './feeder';
import { finger } from './finger';
import { expect, type LocalServer, test } from './fixtures';
import { button, expectNotice, goTo, openHome } from './phone';

/** Highlights that can be played. */
const highlights = (app: FrameLocator) =>
  app.getByRole('button', { name: /进食了/ }).filter({ hasNotText: /生成中|待提交/ });

async function openHighlights(page: Page, server: LocalServer) {
  // Nothing new comes meanwhile.
  await act(server, 'set', { hasPower: false });
  const app = await openHome(page, OWNER);
  // A slow thumb means the tab, too.
  await (await finger(page)).press(app.getByText('精彩视频', { exact: true }), 700);
  await highlights(app).first().waitFor();
  return app;
}

test('a star turned in the player is turned in the list below', async ({ page, server }) => {
  const app = await openHighlights(page, server);
  const stars = app.locator('[aria-selected=true]', { hasText: '收藏' });
  const before = await stars.count();
  await highlights(app).first().click();
  const star = button(app, '收藏').last();
  const wasFavourite = (await star.getAttribute('aria-selected')) === 'true';
  await star.click();
  await expect(star).toHaveAttribute('aria-selected', String(!wasFavourite));
  await button(app, '返回').click();
  await expect(stars).toHaveCount(before + (wasFavourite ? -1 : 1));
});

test('a calendar over a tab covers the tab bar, too', async ({ page, server }) => {
  const app = await openHighlights(page, server);
  const isInReach = () =>
    app.getByText('我的', { exact: true }).evaluate((tab) => {
      const { x, y } = tab.getBoundingClientRect();
      return tab.contains(document.elementFromPoint(x + 1, y + 1));
    });
  expect(await isInReach()).toBe(true);
  await app.getByText('今天').click();
  await expect.poll(isInReach).toBe(false);
  await page.keyboard.press('Escape');
  await expect.poll(isInReach).toBe(true);
});

test('a shared link plays for a stranger until the highlight is deleted', async ({
  page,
  browser,
  server,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const app = await openHighlights(page, server);
  await highlights(app).first().click();
  await button(app, '分享').click();
  await expectNotice(page, '复制成功', () => app.getByText('复制链接').click());
  const link = await page.evaluate(() => navigator.clipboard.readText());

  const stranger = await browser.newPage();
  await stranger.goto(link);
  await stranger.getByRole('button', { name: '同意并继续' }).click();
  await expect(stranger.locator('video')).toHaveJSProperty('readyState', 4);
  // Now the player is the first that the app renders.
  await stranger.reload();
  await expect(stranger.locator('video')).toHaveJSProperty('readyState', 4);
  await stranger.close();

  await button(app, '更多').click();
  await button(app, '删除').click();
  await button(app, '确认').click();
  await expect(button(app, '更多')).toBeHidden();
  await goTo(page, link.slice(link.indexOf('app_kestrino')));
  await expect(app.getByText('该视频已过期')).toBeVisible();
});

test('a day of recordings is dragged along under the picture, also in full screen', async ({
  page,
  server,
}) => {
  const { clock } = await feeder(server);
  const app = await open('video_review', page, server);
  // The plan keeps the last 24 hours: most of them lie where 12 hours ago does.
  const day = new Date(Date.parse(`${clock}Z`) - 43_200_000).toISOString().slice(8, 10);
  await app.getByRole('button', { name: new RegExp(`${day}$`) }).click();
  const toggle = app.getByRole('button', { name: /^(播放|暂停)$/ }).last();
  await expect(toggle).toBeVisible();
  const picture = app.locator('video').first();
  await picture.evaluate((video: HTMLVideoElement) => (video.title = 'the same'));

  await button(app, '全屏').click();
  await expect(app.getByRole('slider', { name: '录像时间' }).last()).toBeVisible();
  await expect(toggle).toBeVisible();
  await button(app, '倍速').last().click();
  await button(app, '2.0X').click();
  await expect(app.locator('video').last()).toHaveJSProperty('playbackRate', 2);

  await server.bench('phones/all/press', { key: 'back' });
  await expect(app.locator('video')).toHaveCount(1);
  // By then the timeline has come to rest.
  await page.waitForTimeout(1500);
  await expect(picture).toHaveJSProperty('title', 'the same');
  await expect(picture).toHaveJSProperty('paused', false);
});
