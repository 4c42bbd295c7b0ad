import { type FrameLocator, type Page } from '@playwright/test';

/** Opens a page of the running app by its address. */
export const goTo = (page: Page, address: string) => page.frame({ url: /\/app\// })!.goto(`/app/${address}`);

/** Starts the app in the bench's phone, answers its first questions, and goes to a page by its address. */
export async function openApp(page: Page, pageKey: string): Promise<FrameLocator> {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('dialog', { name: '向您发送通知' }).getByRole('button', { name: '允许' }).click();
  await goTo(page, pageKey);
  return app;
}

const DEMO_PASSWORD = 'kestrino2027';

/** Starts the app and signs in to a demo account; the app is then on its home page. */
export async function openHome(page: Page, mobile: string): Promise<FrameLocator> {
  const app = await openApp(page, 'feature-login');
  await app.getByText('密码登录').click();
  await app.getByRole('checkbox').click();
  await app.getByPlaceholder('请输入手机号码').fill(mobile);
  await app.getByPlaceholder('请输入密码').fill(DEMO_PASSWORD);
  await app.getByRole('button', { name: '登录', exact: true }).click();
  await app.getByText('全部设备').waitFor();
  return app;
}
