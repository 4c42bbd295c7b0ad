import { expect, test } from './fixtures';
import { goTo, openHome } from './phone';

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
  await app.getByRole('button', { name: '确定' }).click();
  await expect(app.getByText((pool - 78.5).toFixed(2))).toBeVisible();
  await app.getByRole('button', { name: '提现记录' }).click();
  await expect(app.getByText('一月货款')).toBeVisible();
  await expect(app.getByText('¥ 78.50')).toBeVisible();
});

test('releases a number with its code, and binds another one', async ({ page, server }) => {
  const app = await openHome(page, OWNER);
  const answerCode = async (mobile: string) => {
    await app.getByText('发送', { exact: true }).click();
    await expect(app.getByText(/s后再次发送$/)).toBeVisible();
    const [message] = await server.bench<{ mobile: string; code: string }[]>('inbox');
    expect(message!.mobile).toBe(mobile);
    await app.getByPlaceholder('请输入短信验证码').fill(message!.code);
  };
  await goTo(page, 'app_kestrino-pshop_siteuser_setting');
  await app.getByText(OWNER).click();
  await expect(app.getByText('手机解绑')).toBeVisible();
  await answerCode(OWNER);
  await app.getByRole('button', { name: '解绑' }).click();
  await app.getByText('未绑定').click();
  await app.getByPlaceholder('请输入手机号').fill('13911112222');
  await answerCode('13911112222');
  await app.getByRole('button', { name: '绑定' }).click();
  await expect(app.getByText('13911112222')).toBeVisible();
});
