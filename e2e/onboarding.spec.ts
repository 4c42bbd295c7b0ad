import { type FrameLocator, type Page } from '@playwright/test';

import { expect, test } from './fixtures';
import { openHome } from './phone';

const ID = 'KSO01F0001';

/** Answers the system's questions about permissions. */
const allow = (page: Page, name: RegExp) =>
  page.getByRole('dialog', { name }).getByRole('button', { name: '允许' }).click();
const button = (app: FrameLocator, name: string) => app.getByRole('button', { name, exact: true });

test('a new feeder is brought home over Bluetooth, by its way from the home page', async ({
  page,
  server,
}) => {
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  const app = await openHome(page, '13800000003');

  await app.getByText('设备', { exact: true }).click();
  await app.getByText('KESTRINO-ONE').first().click();
  await app.getByText('蓝牙连接').click();
  await button(app, '继续').click();
  await allow(page, /位置/);
  await button(app, '下一步').click();
  await allow(page, /附近/);
  await app.getByText(ID).click();

  await app.getByText('请选择要连接的网络').click();
  await button(app, '确定').click();
  await app.getByPlaceholder('请输入WIFI密码').fill('kestrino2027');
  // Two quick taps are one.
  await button(app, '下一步').dblclick();
  await button(app, '完成').click({ timeout: 20_000 });

  await expect(app.getByText('今日进食')).toBeVisible();
  const feeders = await server.bench<{ deviceId: string; network: string }[]>('feeders');
  expect(feeders.find(({ deviceId }) => deviceId === ID)).toMatchObject({ network: '我的家', online: true });
  expect(logged.filter((line) => line.includes('kestrino2027'))).toEqual([]);
});
