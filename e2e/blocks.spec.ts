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
