/*
 * Opens the app by addresses instead of taps and checks what shows and what the address bar says,
 * for a known page, one with shared code and an unknown one.
 */
import { expect, test } from './fixtures';

test('opens a page by its address, with home beneath it', async ({ page }) => {
  await page.goto('/app/app_kestrino-about_us?uuid=1');
  await page.getByRole('button', { name: '同意并继续' }).click();
  const title = page.getByText('版本信息');
  await expect(title).toBeVisible();
  await expect(page).toHaveURL(/\/app\/app_kestrino-about_us\?uuid=1$/);

  await page.reload();
  await expect(title).toBeVisible();

  // The test has visited no page before this one, so going back works only if the app has put home
  // beneath it, and that has to outlast the reload.
  await page.goBack();
  await expect(title).toBeHidden();
  await expect(page).toHaveURL(/\/app\/$/);
  await expect(page.getByText('随时随地和TA亲密互动')).toBeVisible();
});

test('starts with a page whose own code is all shared with others', async ({ page }) => {
  await page.goto('/app/app_kestrino-pshop_contract_detail');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await expect(page.getByText('这是一个文本组件')).toBeVisible();
});

test('says that an address leads nowhere, and shows the way home', async ({ page }) => {
  await page.goto('/app/nowhere');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await expect(page.getByText('This screen not exist.')).toBeVisible();
  await page.getByRole('link', { name: 'Go to home screen!' }).click();
  await expect(page.getByText('随时随地和TA亲密互动')).toBeVisible();
});
