import { expect, test } from '@playwright/test';

import { open } from './gallery/open';

test('a list loads on until its view is full, and again near its end', async ({ page }) => {
  await open(page, 'Paged');
  const row = (text: string) => page.getByText(text, { exact: true });
  // Five rows a page don't reach the end of the view.
  await expect(row('today 14')).toBeAttached();
  await page.waitForTimeout(800);
  await expect(row('today 15')).not.toBeAttached();

  await row('today 14').scrollIntoViewIfNeeded();
  await expect(row('today 19')).toBeAttached();
  await row('today 19').scrollIntoViewIfNeeded();
  await expect(page.getByText('已经到底了')).toBeAttached();
  await row('today 22').scrollIntoViewIfNeeded();

  await page.getByText('tomorrow').click();
  await expect(row('tomorrow 0')).toBeInViewport();
  await page.getByText('broken').click();
  await expect(page.getByText('网络异常，请检查您的网络')).toBeVisible();
  await expect(page.getByRole('button', { name: '刷新' })).toBeVisible();
});

test.describe('far west of China', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('another day is chosen from the months until today', async ({ page }) => {
    // 01:30 on the first of March in China.
    await page.clock.setFixedTime('2024-02-29T17:30:00Z');
    const events = await open(page, 'Days');
    const day = (name: string) => page.getByRole('button', { name, exact: true });
    await day('今天').click();
    await expect(page.getByText('2024/3')).toBeVisible();
    await expect(day('03月02日')).toBeDisabled();
    await expect(day('下个月')).toBeDisabled();
    await day('上个月').click();
    await day('02月29日').click();
    await expect(page.getByText('02月29日')).toBeVisible();
    expect(await events()).toEqual(['day "2024-02-29"']);

    // Opens where it was left, and also takes the last days of the month before.
    await page.getByText('02月29日').click();
    await day('01月31日').click();
    await expect(page.getByText('01月31日')).toBeVisible();
  });
});
