import { expect, test } from './fixtures';
import { goTo, openHome } from './phone';

test('a plan is ordered, left unpaid, and runs once it has been paid', async ({ page }) => {
  const app = await openHome(page, '13800000001');
  const press = (name: string) => app.getByRole('button', { name, exact: true }).first().click();
  const answer = (service: string, name: string) =>
    page.getByRole('dialog', { name: service }).getByRole('button', { name }).click();

  await goTo(page, 'app_kestrino-vipproduct');
  await press('购买');
  await press('立即购买');
  await press('立即支付');
  await answer('微信支付', '取消');
  await expect(app.getByText('微信支付失败: 用户取消(-2)')).toBeVisible();

  await goTo(page, 'app_kestrino-orderlist');
  await press('前往支付');
  await app.getByRole('radio', { name: '支付宝' }).click();
  await press('立即支付');
  await expect(page.getByRole('dialog', { name: '支付宝' })).toContainText('标准会员·月卡  ¥ 19.90');
  await answer('支付宝', '确认支付');
  await expect(app.getByText('支付成功！')).toBeVisible();
  await press('确定');
  await expect(app.getByText('会员设备列表')).toBeVisible();
});
