import { FAMILY, open, row } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice, goTo, openHome, openHomeAlone } from './phone';

test('an owner names the feeder, and resets its desiccant', async ({ page, server }) => {
  const app = await open('device_setting', page, server);
  await row(app, '基本设置').click();
  await row(app, '设备名称').click();
  const name = app.getByRole('textbox', { name: '请输入设备名称' });
  await name.fill('厨房 1号!');
  await expect(app.getByText('只能输入汉字、英文和数字，最大长度16')).toBeVisible();
  await expect(name).toHaveValue('厨房1号');
  await button(app, '确认').click();
  await expect(row(app, '设备名称')).toContainText('厨房1号');
  await button(app, '返回').click();

  await row(app, '干燥剂').click();
  await button(app, '重置').click();
  await expectNotice(page, '干燥剂重置成功', () => button(app, '确认').click());
  await button(app, '返回').click();
  await expect(row(app, '干燥剂')).toContainText('剩余28天');
});

test('a feeder takes new firmware', async ({ page, server }) => {
  const old = 'KSO01A0003';
  const feeders = await server.bench<{ deviceId: string; uuid: string }[]>('feeders');
  const { uuid } = feeders.find(({ deviceId }) => deviceId === old)!;
  const app = await openHome(page, FAMILY);
  await goTo(page, `app_kestrino-device_setting?uuid=${uuid}`);
  await row(app, '固件升级').click();
  await button(app, '升级').click();
  await expect(app.getByText('设备升级中...')).toBeVisible();
  await button(app, '返回').click();
  await expect(row(app, '固件升级')).not.toContainText('有新版本可升级');
  await row(app, '固件升级').click();
  await server.bench(`feeders/${old}/forward`, { minutes: 1 });
  await expect(app.getByText('升级完成！')).toBeVisible();
  await button(app, '完成').click();
  await expect(app.getByText('全部设备')).toBeVisible();
});

test('a feeder is shared with a friend, and taken back', async ({ browser, page, server }) => {
  const friend = await (await browser.newContext()).newPage();
  await openHomeAlone(friend, '13800000004');

  const app = await open('share_device', page, server);
  await row(app, '搜索手机号码').click();
  const field = app.getByRole('textbox', { name: '搜索手机号码' });
  await field.fill('13800000004');
  await field.press('Enter');
  await expect(app.getByText('小林')).toBeVisible();
  await button(app, '邀请').click();
  await row(app, '共享管理').click();
  await expect(app.getByText('奶奶')).toBeVisible();

  const { url } = server;
  await friend.goto(`${url}/app/app_kestrino-mwssage_center`);
  await friend.getByRole('button', { name: '同意' }).click();
  await expect(app.getByText('小林')).toBeVisible();
  await friend.goto(`${url}/app/`);
  await expect(friend.getByText('客厅喂食器')).toBeVisible();

  await button(app, '编辑').click();
  await app.getByRole('checkbox', { name: '小林' }).click();
  await button(app, '删除').click();
  await button(app, '确认').click();
  await expect(app.getByText('小林')).toBeHidden();
  await expect(app.getByText('奶奶')).toBeVisible();
  await expect(friend.getByText('客厅喂食器')).toBeHidden();
});
