import { liveUntil, open, row } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice, lookFirst } from './phone';

test('an owner adds a pet, changes it later, and deletes it', async ({ page, server }) => {
  const app = await open('pets', page, server);
  await button(app, '添加宠物').click();
  await row(app, '昵称').click();
  await app.getByRole('textbox', { name: '昵称' }).fill('团团');
  await button(app, '保存').click();
  await row(app, '类型').click();
  await app.getByRole('radio', { name: '汪星人' }).click();
  await row(app, '体重').click();
  await app.getByRole('slider', { name: '体重' }).press('End');
  await button(app, '保存').click();
  await expect(row(app, '体重')).toContainText('10千克');
  await button(app, '完成').click();
  await expect(button(app, '删除')).toBeVisible();
  await button(app, '返回').click();

  const card = app.getByRole('checkbox', { name: '团团' });
  await card.getByText('编辑').click();
  await expect(row(app, '昵称')).toContainText('团团');
  await row(app, '性别').click();
  await app.getByRole('radio', { name: 'MM', exact: true }).click();
  await expect(row(app, '性别')).toContainText('MM');
  await button(app, '删除').click();
  await button(app, '确定').click();
  await expect(app.getByRole('checkbox', { name: '旺财' })).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('a file that is no picture leaves the pet its own', async ({ page, server }) => {
  const app = await open('pets', page, server);
  await app.getByText('编辑').first().click();
  await row(app, '头像').click();
  await page.getByRole('dialog').getByRole('button', { name: '允许' }).click();
  const choose = async (file: { name: string; mimeType: string }) => {
    const dialog = page.waitForEvent('filechooser');
    await app.getByText('从相册选择').click();
    await (await dialog).setFiles({ ...file, buffer: Buffer.from('no picture') });
  };
  await app.getByText('从相册选择').click();
  const first = page.waitForEvent('filechooser');
  await button(app, '允许').click();
  await (await first).setFiles([]);
  for (const file of [
    { name: 'cat.png', mimeType: 'image/png' },
    { name: 'cat.txt', mimeType: 'text/plain' },
  ]) {
    await expectNotice(page, '这不是图片，请重新选择', () => choose(file));
  }
});

test('the feeder serves the plan that a habit has led to', async ({ page, server }) => {
  const app = await open('timer_index', page, server);
  await button(app, '辅助设定定时喂食').click();
  await row(app, '根据之前喂食习惯模式').click();
  await button(app, '装不下了').click();
  await button(app, '继续添加').click();
  await button(app, '设置为一天的喂食量').click();
  await row(app, '顿数').click();
  await app.getByRole('spinbutton').press('End');
  await button(app, '保存').click();
  await button(app, '生成喂食方案').click();
  await expect(app.getByText('21:32')).toBeVisible();
  await lookFirst(page);
  await expectNotice(page, '应用成功', () => button(app, '应用喂食方案').click());

  for (const [time, next] of [
    ['00:00', '08:00'],
    ['08:01', '08:28'],
    ['21:11', '21:32'],
  ] as const) {
    expect((await liveUntil(server, time)).nextFeeding).toContain(`T${next}`);
  }
});

test('a food is found by its name, and by the code on its package', async ({ page, server }) => {
  const app = await open('scient_feed', page, server);
  await row(app, '选择宠物粮').click();
  await app.getByRole('textbox', { name: '搜索' }).fill('鸭肉');
  await expect(app.getByText('狗罐头 牛肉蔬菜')).toHaveCount(0);
  await button(app, '狗餐包 鸭肉').click();
  await expect(row(app, '选择宠物粮')).toContainText('狗餐包 鸭肉');

  await row(app, '选择宠物粮').click();
  await button(app, '扫描包装袋录入').click();
  await page.getByRole('button', { name: '允许' }).click();
  await app.getByRole('switch', { name: '手电筒' }).click();
  await server.bench('phones/all/hold', { code: '6970000000024' });
  await expect(row(app, '选择宠物粮')).toContainText('成猫粮 三文鱼味');
});
