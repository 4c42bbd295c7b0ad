import { type Locator } from '@playwright/test';

import { raiseKeyboard } from './finger';
import { expect, test } from './fixtures';
import { button, openHomeAlone } from './phone';

test.use({ isMobile: true, viewport: { width: 390, height: 640 } });

const OWNER = '13800000001';

test('the app fills a phone’s own browser, also after a page has slid in', async ({ page }) => {
  const first = page.waitForResponse(/\/index-[0-9a-f]+\.js$/);
  await openHomeAlone(page, OWNER);
  expect((await first).headers()).toMatchObject({
    'content-encoding': 'br',
    'cache-control': expect.stringContaining('immutable'),
  });

  const tabs = page.getByRole('tablist');
  await page.getByText('我的', { exact: true }).click();
  await page.getByText('帮助与反馈').click();
  await expect(tabs).toBeHidden();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(tabs).toBeInViewport({ ratio: 1 });
  expect(await tabs.boundingBox()).toMatchObject({ x: 0, width: 390 });
});

test('a page keeps its size while somebody types, and its button stays above the keyboard', async ({
  page,
}) => {
  await openHomeAlone(page, OWNER);
  await page.goto('/app/app_kestrino-feedback');
  const field = page.getByPlaceholder('请输入您的手机号码');
  await field.click();
  const { width } = (await field.boundingBox())!;

  await raiseKeyboard(page, 340);
  const seen = 640 - 340;
  const bottomOf = async (place: Locator) => {
    const box = (await place.boundingBox())!;
    return box.y + box.height;
  };
  await expect.poll(() => bottomOf(button(page, '发送'))).toBeLessThan(seen);
  expect(await bottomOf(field)).toBeLessThan(await bottomOf(button(page, '发送')));
  expect((await field.boundingBox())!.width).toBe(width);
});

test('the bench keeps its size when the phone is turned and turned back', async ({ page }) => {
  await page.goto('/');
  await expect(page.locator('iframe[title=Drowsel]')).toBeVisible();
  await page.setViewportSize({ width: 640, height: 390 });
  await expect.poll(() => page.evaluate(() => window.innerWidth)).toBe(640);
  await page.setViewportSize({ width: 390, height: 640 });
  await expect.poll(() => page.evaluate(() => window.innerWidth)).toBe(390);
});
