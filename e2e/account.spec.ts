import { expect, test } from './fixtures';
import { code, number, openApp, openHome, receiveCode, signIn, signInTo } from './phone';

test('gives whoever proves the number a new password', async ({ page, server }) => {
  const app = await openApp(page, 'app_kestrino-forget_pwd');
  await code(app).fill(await receiveCode(app, server, '13800000001'));
  await app.getByRole('button', { name: '下一步' }).click();
  for (const field of ['新密码', '再次输入']) await app.getByPlaceholder(field).fill('newword1');
  await app.getByRole('button', { name: '确定' }).click();
  await expect(app.getByText('密码修改成功')).toBeVisible();
  await app.getByRole('button', { name: '确认' }).click();

  await app.getByText('密码登录').click();
  await app.getByRole('checkbox').click();
  await number(app).last().fill('13800000001');
  await app.getByPlaceholder('请输入密码').fill('newword1');
  await signIn(app).click();
  await expect(app.getByText('你好，小满')).toBeVisible();
});

test('leaves nothing of a user who signs out without a network to the next one', async ({ page, server }) => {
  const app = await openHome(page, '13800000001');
  await app.getByText('我的', { exact: true }).click();
  // Keys find nothing in the tab behind.
  await expect(app.locator('[inert]').getByText('全部设备')).toBeAttached();
  await app.getByText('通用设置').click();
  await expect(app.getByText('清理缓存')).toBeVisible();
  await server.bench('phones/all/set', { network: 'none' });
  await app.getByRole('button', { name: '退出登录' }).click();
  await app.getByRole('button', { name: '确认' }).click();
  await expect(signIn(app)).toBeVisible();
  const stored = await page.evaluate(() => Object.keys(localStorage).filter((key) => /^(a?sync):/.test(key)));
  expect(stored.filter((key) => !key.startsWith('sync:app.'))).toEqual([]);

  await server.bench('phones/all/set', { network: 'wifi' });
  await signInTo(app, '13800000002');
  await expect(app.getByText('你好，奶奶')).toBeVisible();
  await app.getByText('我的', { exact: true }).click();
  await expect(app.getByText('奶奶', { exact: true })).toBeVisible();
  await expect(app.getByText('小满')).toHaveCount(0);
});
