import { expect, test } from './fixtures';
import { button, code, goTo, openHome, receiveCode } from './phone';

const OWNER = '13800000005';

test('takes money out of the pool, and lists it', async ({ page }) => {
  const app = await openHome(page, OWNER);
  await goTo(page, 'app_kestrino-pshop_withdraw_submit');
  const pool = Number(
    await app
      .getByText(/^\d+\.\d\d$/)
      .first()
      .innerText(),
  );
  await app.getByLabel('提现金额').fill(String(pool + 1));
  await app.getByRole('button', { name: '申请提现' }).click();
  await expect(app.getByText('提现金额超过待分润金额')).toBeVisible();
  await app.getByRole('button', { name: '确定' }).click();

  await app.getByLabel('提现金额').fill('78.5');
  await app.getByLabel('申请说明').fill('一月货款');
  await app.getByRole('button', { name: '申请提现' }).click();
  await app.getByRole('button', { name: '确认' }).click();
  await expect(app.getByText((pool - 78.5).toFixed(2))).toBeVisible();
  await app.getByRole('button', { name: '提现记录' }).click();
  await expect(app.getByText('一月货款')).toBeVisible();
  await expect(app.getByText('¥ 78.50')).toBeVisible();
});

test('changes the number with which the owner signs in', async ({ page, server }) => {
  const app = await openHome(page, OWNER);
  await goTo(page, 'app_kestrino-pshop_siteuser_setting');
  await button(app, `手机号 ${OWNER}`).click();
  await button(app, /^绑定手机/).click();
  await button(app, '下一步').click();
  const sent = await receiveCode(app, server, '13911112222');
  await code(app).fill(sent);
  await button(app, '确认绑定').click();
  await expect(app.getByText('139****2222')).toBeVisible();
  await button(app, '返回').click();
  await expect(app.getByText('13911112222')).toBeVisible();
});
