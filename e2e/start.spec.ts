import { expect, test } from './fixtures';
import { openApp } from './phone';

test('ends when the terms are refused, and asks again at the next start', async ({ page, server }) => {
  await page.goto('/');
  const phone = page.locator('iframe[title=Drowsel]');
  const refuse = phone.contentFrame().getByRole('button', { name: '拒绝并退出' });
  await refuse.click();
  await expect(phone).toHaveCount(0);
  await server.bench('phones/all/press', { key: 'return' });
  await expect(refuse).toBeVisible();
  await server.bench('phones/all/press', { key: 'back' });
  await expect(page.getByRole('button', { name: 'Drowsel' })).toBeVisible();
});

test('speaks English to those who chose it', async ({ page }) => {
  const app = await openApp(page, 'feature-login');
  await page.frame({ url: /\/app\// })!.evaluate(() => localStorage.setItem('sync:app.lang', 'en'));
  await page.reload();
  await expect(app.getByText('Close to your pet, anywhere')).toBeVisible();
});
