import { open } from './feeder';
import { finger } from './finger';
import { expect, test } from './fixtures';
import { button, lookFirst } from './phone';

test('records a sound, and keeps it in its place', async ({ page, server }) => {
  const app = await open('audio', page, server);
  const names = async () => (await app.getByText(/^(开罐头|塑料袋|铃铛|开饭啦)$/).allInnerTexts()).join();
  await button(app, '录制音效').click();
  await lookFirst(page);
  await button(app, '点击录音').click();
  const question = page.getByRole('dialog');
  await question.getByRole('button', { name: '拒绝' }).click();
  await expect(app.getByText('请在系统设置允许访问麦克风')).toBeVisible();
  await button(app, '确定').click();
  await server.bench('phones/all/set', { permissions: { microphone: 'granted' } });
  await button(app, '点击录音').click();
  await expect(app.getByText(/^0:0[4-9]$/)).toBeVisible();
  await button(app, '停止录音').click();
  await app.getByPlaceholder('请输入音效名称').fill('开饭啦');
  await button(app, '确认').click();
  await expect.poll(names).toBe('开罐头,塑料袋,铃铛,开饭啦');

  const hand = await finger(page);
  // The list can be reached a moment after its sheet has gone.
  await app.getByText('塑料袋').click({ trial: true });
  await hand.drag(app.getByText('塑料袋'), { x: -70 });
  await button(app, '删除 塑料袋').click();
  await button(app, '确认').click();
  await expect.poll(names).toBe('开罐头,铃铛,开饭啦');

  await button(app, '编辑').click();
  // A slow thumb lifts the row, and means the tick all the same.
  await hand.press(app.getByRole('checkbox'), 400);
  await expect(app.getByRole('checkbox')).toBeChecked();
  await app.getByRole('listitem').filter({ hasText: '开饭啦' }).press('ArrowUp');
  await expect.poll(names).toBe('开罐头,开饭啦,铃铛');
  await server.bench('phones/all/press', { key: 'home' });
  await server.bench('phones/all/press', { key: 'return' });
  await button(app, '取消').click();
  await expect.poll(names).toBe('开罐头,开饭啦,铃铛');
});
