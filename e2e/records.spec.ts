import { act, open, OWNER } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice, goTo, openHome } from './phone';

test('shows at once what a pet eats, and the figures of any other day', async ({ page, server }) => {
  const app = await open('feed_data', page, server);
  const visits = app.getByText('进食次数', { exact: true }).locator('..');
  await expect(visits).toHaveText(/\d/);
  const before = parseInt((await visits.textContent())!);
  await act(server, 'button');
  await act(server, 'eat', { grams: 3 });
  await expect(visits).toHaveText(`${before + 1}次进食次数`);
  await expect(app.getByText('3克', { exact: true }).first()).toBeVisible();

  await button(app, '今天').click();
  for (let month = 0; month < 3; month += 1) await button(app, '上个月').click();
  await button(app, /月15日$/)
    .first()
    .click();
  await expect(app.getByText('暂无无进食记录，喵～')).toBeVisible();
  await expect(visits).toHaveText('0次进食次数');
});

test('answers an invitation, which brings the device', async ({ page }) => {
  const app = await openHome(page, OWNER);
  await button(app, '消息').click();
  await expectNotice(page, '设备已共享', () => button(app, '同意').click());
  await expect(button(app, '同意')).toHaveCount(0);

  await app.getByRole('tab', { name: '设备消息' }).click();
  await button(app, /^客厅喂食器/).click();
  // Soon after midnight, the latest messages are of the day before.
  await expect(app.getByText(/^(今天|\d{4}-\d\d-\d\d)$/).first()).toBeVisible();
  await button(app, '返回').click();
  await button(app, '全部已读').click();
  await button(app, '确认').click();
  await expect(app.getByRole('tab', { name: '设备消息', exact: true })).toBeVisible();
  await button(app, '返回').click();
  await expect(button(app, /奶奶家喂食器/)).toBeVisible();
});

test('writes a memo, and leaves one list behind', async ({ page }) => {
  const app = await openHome(page, OWNER);
  await goTo(page, 'app_kestrino-memorandum_list');
  await button(app, '新建备忘录').click();
  await button(app, '体检').click();
  await button(app, '计划时间').click();
  await app.getByRole('spinbutton', { name: '时' }).press('End');
  await app.getByRole('dialog', { name: '计划时间' }).getByRole('button', { name: '保存' }).click();
  await button(app, /^关联宠物/).click();
  await button(app, '选择关联宠物').click();
  await app.getByRole('checkbox', { name: '糯米' }).click();
  await app.getByRole('dialog', { name: '选择关联宠物' }).getByRole('button', { name: '保存' }).click();
  await app
    .getByRole('dialog', { name: '关联宠物', exact: true })
    .getByRole('button', { name: '保存' })
    .click();
  await expect(app.getByRole('dialog')).toHaveCount(0);
  await app.getByPlaceholder('最多添加20字').fill('带上免疫本');
  await button(app, '保存').click();
  await expect(app.getByText('体检:糯米')).toBeVisible();
  await button(app, '返回').click();
  await expect(app.getByText('全部设备')).toBeVisible();
});
