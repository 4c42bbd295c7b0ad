import { expect, test } from './fixtures';
import { openHome, signInTo } from './phone';

test('a shop assistant finds the back office, sees what the role allows, and signs out of it', async ({
  page,
}) => {
  const app = await openHome(page, '13800000006');
  await app.getByText('我的', { exact: true }).click();
  await app.getByRole('button', { name: '分销个人中心' }).click();
  await expect(app.getByText('安心宠物生活馆')).toBeVisible();
  await expect(app.getByRole('button', { name: '设备入库' })).toBeVisible();
  await expect(app.getByRole('button', { name: '订单数据' })).toBeHidden();
  await expect(app.getByRole('button', { name: '我要提现' })).toBeHidden();

  await app.getByRole('button', { name: '更多数据' }).click();
  await expect(app.getByText('会员开通分润：')).toBeVisible();
  await app.getByRole('button', { name: '返回' }).click();

  await app.getByRole('button', { name: '注销登录' }).click();
  await app.getByRole('button', { name: '确认' }).click();
  await app.getByRole('button', { name: '立即登录' }).click();
  // Somebody else, who has no shop.
  await signInTo(app, '13800000002');
  await app.getByText('我的', { exact: true }).click();
  await expect(app.getByText('奶奶', { exact: true })).toBeVisible();
  await expect(app.getByRole('button', { name: '分销个人中心' })).toBeHidden();
});
