import { expect, type FrameLocator, type Page } from '@playwright/test';

import { type LocalServer } from './fixtures';

/** Opens a page of the running app by its address. */
export const goTo = (page: Page, address: string) => page.frame({ url: /\/app\// })!.goto(`/app/${address}`);

/** Does what the app answers with a notice. That stands for a moment only, so it is looked out for from before. */
export async function expectNotice(page: Page, text: string, act: () => Promise<unknown>): Promise<void> {
  const app = page.frame({ url: /\/app\// }) ?? page.mainFrame();
  // One that came before may say the same.
  await app.waitForFunction((wanted) => !document.body.innerText.includes(wanted), text);
  await Promise.all([app.waitForFunction((wanted) => document.body.innerText.includes(wanted), text), act()]);
}

/** Starts the app in the bench's phone, answers its first questions, and goes to a page by its address. */
export async function openApp(page: Page, pageKey: string): Promise<FrameLocator> {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('dialog', { name: '向您发送通知' }).getByRole('button', { name: '允许' }).click();
  await goTo(page, pageKey);
  return app;
}

/** Before a tap on what has come in the place of the last one: too soon, it would be the second half of a double tap. */
export const lookFirst = (page: Page) => page.waitForTimeout(1000);

export const button = (app: Page | FrameLocator, name: string | RegExp) =>
  app.getByRole('button', { name, exact: true });
export const number = (app: Page | FrameLocator) => app.getByPlaceholder('请输入手机号码');
export const code = (app: FrameLocator) => app.getByPlaceholder('请输入验证码');
export const signIn = (app: Page | FrameLocator) => app.getByRole('button', { name: '登录', exact: true });

/** On the sign-in page: asks for a code, and returns the one that the number was sent. */
export async function receiveCode(app: FrameLocator, server: LocalServer, mobile: string): Promise<string> {
  await number(app).fill(mobile);
  await app.getByRole('button', { name: '获取验证码' }).click();
  await expect(app.getByText(/^\d+s后重新发送$/)).toBeVisible();
  const [message] = await server.bench<{ mobile: string; code: string }[]>('inbox');
  expect(message!.mobile).toBe(mobile);
  return message!.code;
}

const DEMO_PASSWORD = 'kestrino2027';

/** Signs in to a demo account on the sign-in page; the app is then on its home page. */
export async function signInTo(app: Page | FrameLocator, mobile: string): Promise<void> {
  await app.getByText('密码登录').click();
  await app.getByRole('checkbox').click();
  await number(app).fill(mobile);
  await app.getByPlaceholder('请输入密码').fill(DEMO_PASSWORD);
  await signIn(app).click();
  // Not only there but within reach: a page that still comes in takes no touches.
  await app.getByText('全部设备').click({ trial: true });
}

/** Starts the app in the bench's phone, and signs in. */
export async function openHome(page: Page, mobile: string): Promise<FrameLocator> {
  const app = await openApp(page, 'feature-login');
  await signInTo(app, mobile);
  return app;
}

/** Starts the app alone in the window, as a phone's own browser shows it, and signs in. */
export async function openHomeAlone(page: Page, mobile: string): Promise<void> {
  await page.goto('/app/feature-login');
  await page.getByRole('button', { name: '同意并继续' }).click();
  await signInTo(page, mobile);
}
