import { type FrameLocator } from '@playwright/test';

import { expect, test } from './fixtures';
import { code, expectNotice, number, openApp, receiveCode, signIn } from './phone';

const wechat = (app: FrameLocator) => app.getByRole('button', { name: '微信登录' });

async function expectSignedInAs(app: FrameLocator, name: string) {
  await app.getByText('我的', { exact: true }).click();
  await expect(app.getByText(name, { exact: true })).toBeVisible();
}

test('signs in with a code, after a wrong one and without a network', async ({ page, server }) => {
  const app = await openApp(page, 'feature-login');
  await expectNotice(page, '请先阅读并同意协议', () => signIn(app).click());
  await app.getByRole('checkbox').click();

  const received = await receiveCode(app, server, '13800000001');
  await code(app).fill(received === '000000' ? '000001' : '000000');
  await expectNotice(page, '输入的验证码有误', () => signIn(app).click());
  await expect(app.getByText('输入的验证码有误')).toBeHidden();

  await server.bench('phones/all/set', { network: 'none' });
  await code(app).fill(received);
  await expectNotice(page, '网络异常，请检查您的网络', () => signIn(app).click());

  await server.bench('phones/all/set', { network: 'wifi' });
  await signIn(app).click();
  await expectSignedInAs(app, '小满');
});

test('signs in with a password, also after the server was away', async ({ page, server }) => {
  const app = await openApp(page, 'feature-login');
  await app.getByText('密码登录').click();
  await app.getByRole('checkbox').click();
  await number(app).fill('13800000002');
  await app.getByPlaceholder('请输入密码').fill('kestrino2027');

  await server.stop();
  await expectNotice(page, '网络异常，请检查您的网络', () => signIn(app).click());
  await server.start();
  await signIn(app).click();
  await expectSignedInAs(app, '奶奶');
});

test('signs in through WeChat and goes back to where the user was', async ({ page, server }) => {
  const app = await openApp(page, 'app_kestrino-dcenter');
  await server.bench('phones/all/set', { wechat: false });
  await wechat(app).click();
  await expect(app.getByText(/^授权登录失败.*没有微信$/)).toBeVisible();
  await app.getByRole('button', { name: '确定' }).click();

  await server.bench('phones/all/set', { wechat: true });
  await wechat(app).click();
  await page.getByRole('button', { name: '拒绝' }).click();
  await expect(app.getByText(/^授权登录失败.*用户拒绝授权$/)).toBeVisible();
  await app.getByRole('button', { name: '确定' }).click();

  await wechat(app).click();
  await page.getByRole('button', { name: '允许' }).click();
  await expect(app.getByText('小满', { exact: true })).toBeVisible();
});

test('binds a new WeChat user to a number', async ({ page, server }) => {
  const app = await openApp(page, 'feature-login');
  await server.bench('phones/all/set', { wechatUser: 'wechat-achen' });
  await wechat(app).click();
  await page.getByRole('button', { name: '允许' }).click();
  await app.getByRole('button', { name: '确定' }).click();

  await code(app).fill(await receiveCode(app, server, '13911112222'));
  await app.getByRole('button', { name: '确认绑定' }).click();
  await expectSignedInAs(app, 'Drowsel友13911112222');
});

test('leaves the app by the back key, but not from the page above', async ({ page }) => {
  const app = await openApp(page, 'feature-login');
  await app.getByText('密码登录').click();
  await app.getByRole('button', { name: '忘记密码' }).click();
  await expect(signIn(app)).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(signIn(app)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('iframe[title=Drowsel]')).toHaveCount(0);
});
