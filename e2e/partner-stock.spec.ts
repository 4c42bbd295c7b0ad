import { expect, test } from './fixtures';
import { code, goTo, openHome } from './phone';

test('a partner takes a feeder into stock, orders more and adds somebody to the staff', async ({
  page,
  server,
}) => {
  const app = await openHome(page, '13800000005');
  const button = (name: string) => app.getByRole('button', { name, exact: true });

  await goTo(page, 'app_kestrino-pshop_stock_in');
  await expect(app.getByText('当前还可以绑定 5 台设备')).toBeVisible();
  await server.bench('phones/phone/hold', { code: 'KSO01F0001' });
  await button('扫码绑定').click();
  await page.getByRole('button', { name: '允许' }).click();
  await expect(app.getByText('识别到设备ID[KSO01F0001], 是否确认绑定?')).toBeVisible();
  await button('确定').click();
  await expect(app.getByText('当前还可以绑定 4 台设备')).toBeVisible();
  await button('扫码绑定').click();
  await expect(app.getByText(/绑定失败\s+当前设备已绑定服务商:\[安心宠物生活馆\]/)).toBeVisible();

  await goTo(page, 'app_kestrino-pshop_order_list');
  await button('添加订单').click();
  const number = app.getByText(/^ORDER\d{12}$/).last();
  await expect(number).toBeVisible();
  const ordered = await number.innerText();
  await button('选择产品').click();
  await button('确定').click();
  await button('增加').click();
  await button('提交订单').click();
  await expect(button('添加订单')).toBeVisible();
  // The form, which names it too, is there until it has moved away.
  await expect(app.getByText('提交订单')).toHaveCount(0);
  await expect(app.getByText(ordered)).toBeVisible();

  await goTo(page, 'app_kestrino-pshop_staff_list');
  await button('添加员工').click();
  await app.getByPlaceholder('请输入手机号', { exact: true }).fill('13911112222');
  await button('获取验证码').click();
  await expect(app.getByText(/^\d+s后重新发送$/)).toBeVisible();
  const [message] = await server.bench<{ code: string }[]>('inbox');
  await code(app).fill(message!.code);
  await button('确认添加').click();
  await expect(app.getByText('Drowsel友13911112222')).toBeVisible();
});
