import { type Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { openApp } from './phone';

const sizeOfApp = (page: Page) =>
  page.frame({ url: /\/app\// })!.evaluate(() => [window.innerWidth, window.innerHeight]);

test.describe('beside the phone', () => {
  test.use({ viewport: { width: 1440, height: 900 } });

  test('the panel reaches everything around the app', async ({ page }) => {
    const app = await openApp(page, 'feature-login');
    expect(await sizeOfApp(page)).toEqual([360, 800]);

    await app.getByPlaceholder('请输入手机号码').fill('13800000001');
    await app.getByRole('button', { name: '获取验证码' }).click();
    await expect(page.getByRole('listitem').getByText('13800000001')).toBeVisible();
    await expect(page.getByTitle('复制验证码')).toHaveText(/^\d{6}$/);

    const dispensed = page.getByRole('definition').nth(2);
    const before = await dispensed.textContent();
    await page.getByRole('button', { name: '按出粮键' }).click();
    await expect(dispensed).not.toHaveText(before!);

    const appIcon = page.getByRole('button', { name: 'Drowsel' });
    await page.getByRole('button', { name: '回到桌面' }).click();
    await expect(appIcon).toBeVisible();
    await page.getByRole('button', { name: '发送' }).click();
    await page.getByRole('alert').getByText('小橘刚刚吃了一餐').click();
    await expect(appIcon).toBeHidden();
  });

  test('a browser has as many phones as the address names', async ({ page, context, server }) => {
    await openApp(page, '');
    const other = await context.newPage();
    const consent = other.frameLocator('iframe').getByRole('button', { name: '同意并继续' });
    await other.goto('/?phone=anna');
    await expect(consent).toBeVisible();
    await server.bench('phones/anna/set', { network: 'none' });
    expect(await server.bench('phones')).toMatchObject([
      { phone: 'phone', network: 'wifi', permissions: { notifications: 'granted' } },
      { phone: 'anna', network: 'none', permissions: {} },
    ]);
  });

  test('the address names the language of the app and of all that surrounds it', async ({ page }) => {
    await page.goto('/?lang=en');
    await expect(page.getByRole('button', { name: 'Press feed key' })).toBeVisible();
    const app = page.frameLocator('iframe');
    await app.getByRole('button', { name: 'Agree' }).click();
    await page
      .getByRole('dialog', { name: 'send you notifications' })
      .getByText('Allow', { exact: true })
      .click();
    await expect(app.getByText('Close to your pet, anywhere')).toBeVisible();
  });
});

test('a phone that loses its network loses what it is reading, too', async ({ page, server }) => {
  await openApp(page, '');
  const reading = page.frame({ url: /\/app\// })!.evaluate(async () => {
    const reader = (await fetch('/bench/events?phone=other')).body!.getReader();
    document.body.dataset.state = 'reading';
    while (!(await reader.read()).done);
    return 'ended';
  });
  const failure = reading.catch((error: Error) => error.message);
  const app = page.frameLocator('iframe[title=Drowsel]');
  await expect(app.locator('body')).toHaveAttribute('data-state', 'reading');
  await server.bench('phones/phone/set', { network: 'none' });
  expect(await failure).toContain('network error');
});

test.describe('in a window as narrow as a phone', () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test('the app has it all, and the panel waits at the edge', async ({ page, server }) => {
    await openApp(page, '');
    expect(await sizeOfApp(page)).toEqual([390, 844]);

    const network = page.getByRole('radio', { name: '无网络' });
    await expect(network).toBeHidden();
    await page.getByRole('button', { name: '打开控制面板' }).click();
    await network.check();
    expect(await server.bench('phones')).toMatchObject([{ network: 'none' }]);
    await page.keyboard.press('Escape');
    await expect(network).toBeHidden();
  });
});
