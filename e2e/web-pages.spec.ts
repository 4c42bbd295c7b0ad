import { type FrameLocator, type Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { goTo, openApp, signInTo } from './phone';

/**
 * What has just opened takes no touches for a moment, and the browser hands none to a frame in its first one: the mouse
 * moves over the page in front until that has noticed.
 */
async function settled(app: FrameLocator | Page): Promise<void> {
  const frame = app.locator('iframe').last();
  const content = frame.contentFrame().locator('html');
  let x = 0;
  await expect
    .poll(async () => {
      // The document may still give way to the page's own.
      await content.evaluate((root) => {
        root.addEventListener('mousemove', () => root.setAttribute('data-touched', ''), { once: true });
      });
      await frame.hover({ position: { x: ++x, y: 1 } });
      return content.getAttribute('data-touched');
    })
    .toBe('');
}

test('a web page follows who is signed in, leads on, and comes back', async ({ page }) => {
  const app = await openApp(page, 'feature-account');
  const content = app.frameLocator('iframe');
  await settled(app);
  await content.getByRole('button', { name: '登录' }).click();
  await signInTo(app, '13800000001');

  await goTo(page, 'feature-account');
  await expect(content.getByText('小满')).toBeVisible();
  await settled(app);
  await content.getByRole('button', { name: '账号与安全' }).click();
  await expect(app.getByText('绑定手机')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(content.getByText('小满')).toBeVisible();
  // The keys are the web page's now, but for this one.
  await content.locator('body').press('Escape');
  await expect(app.getByText('全部设备')).toBeVisible();
});

test('a page of another site can’t reach the app from the frame that it was led into', async ({ page }) => {
  const goHome = 'json:{"action":"bridge:navigate","params":{"path":"app_kestrino-index"}}';
  await page.route('http://elsewhere.example/', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>parent.postMessage('${goHome}', '*')</script>Elsewhere`,
    }),
  );
  const app = await openApp(page, 'app_kestrino-mergetermsdetail?type=privacy');
  const content = app.frameLocator('iframe');
  await expect(app.getByRole('heading', { name: '隐私政策' })).toBeVisible();
  await content
    .locator('body')
    .evaluate(() => void setTimeout(() => location.assign('http://elsewhere.example/')));
  await expect(content.getByText('Elsewhere')).toBeVisible();
  await expect(app.getByRole('heading', { name: '隐私政策' })).toBeVisible();
  await expect(content.getByText('Elsewhere')).toBeVisible();
});

test('the terms can be found, and left again by the keyboard', async ({ page }) => {
  const app = await openApp(page, 'app_kestrino-about_us');
  await app.getByRole('button', { name: '服务协议' }).click();
  await expect(app.getByRole('heading', { name: '服务协议列表' })).toBeVisible();
  await settled(app);
  await app.frameLocator('iframe').getByRole('button', { name: '隐私政策' }).click();
  await expect(app.frameLocator('iframe[title=服务协议详情]').getByText('我们收集的信息')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(app.getByRole('heading', { name: '服务协议列表' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(app.getByText('当前版本')).toBeVisible();
});

test('taps in web pages count for the browser’s back button', async ({ page: first, context }) => {
  await first.goto('/app/');
  await first.getByRole('button', { name: '同意并继续' }).click();
  // Here nothing is ever tapped but the web pages.
  const page = await context.newPage();
  await page.goto('/app/feature-search');
  const front = (title: string) => page.frameLocator(`iframe[title=${title}]`);
  const rows = front('搜索').getByRole('button');
  await front('搜索').getByRole('searchbox').fill('产品');
  await expect(rows).toHaveText(['产品']);
  await settled(page);
  await rows.click();
  await settled(page);
  await front('产品').getByRole('button').first().click();
  for (const [left, title] of [
    ['产品详情', '产品'],
    ['产品', '搜索'],
  ] as const) {
    await settled(page);
    await page.goBack();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(page.locator(`iframe[title=${left}]`)).toHaveCount(0);
  }
});
