import { feeder, act, liveUntil, open, row } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice } from './phone';

test('the buffet serves what was set, and rests when it is told to', async ({ page, server }) => {
  // The pause below lasts until a minute before midnight.
  await liveUntil(server, '09:00');
  const app = await open('mode_select', page, server);
  await app.getByRole('radio', { name: '自助餐' }).getByRole('button', { name: '进入设置' }).click();
  await app.getByText('左右滑动刻度尺').waitFor();
  await server.bench('phones/all/press', { key: 'back' });
  const ruler = app.getByRole('slider', { name: '每次出粮' });
  await ruler.press('End');
  await expect(ruler).toHaveAttribute('aria-valuenow', '20');
  await expectNotice(page, '编辑成功', () => button(app, '保存').click());

  await button(app, '自助餐设置').click();
  for (const [closing, shown] of [
    ['取消', '10g'],
    ['保存', '5g'],
  ] as const) {
    await row(app, '碗内余粮').click();
    await app.getByRole('spinbutton').press('Home');
    await button(app, closing).click();
    await expect(row(app, '碗内余粮')).toContainText(shown);
    await expect(app.getByRole('spinbutton')).toHaveCount(0);
  }
  await button(app, '返回').click();
  await expect(app.getByText('当喂食碗内重量小于5克时，会出一份粮')).toBeVisible();
  await act(server, 'eat', { grams: 500 });
  expect((await act(server, 'forward', { minutes: 1 })).bowlGrams).toBe(20);

  // Only a link leads to the pause.
  const { uuid } = await feeder(server);
  const link = `app_kestrino-catfood_mission?uuid=${uuid}`;
  await server.bench('phones/all/notify', { title: '猫饭', content: '今天吃猫饭', link });
  await page.getByRole('alert').getByRole('button', { name: '今天吃猫饭' }).click();
  await app.getByRole('switch', { name: '是否开启' }).click();
  await row(app, '结束').click();
  for (const wheel of await app.getByRole('spinbutton').all()) await wheel.press('End');
  await button(app, '保存').click();
  await expect(app.getByRole('img', { name: '00:00 – 23:59' })).toBeVisible();
  await button(app, '完成').click();
  await expect(app.getByText('暂停出粮')).toBeHidden();
  await act(server, 'eat', { grams: 500 });
  expect((await act(server, 'forward', { minutes: 3 })).bowlGrams).toBe(0);
});
