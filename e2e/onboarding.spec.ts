/*
 * Brings a new feeder home in two ways, over Bluetooth and through its own hotspot. Both take the
 * same choice of network and password, and end with the server's word that the feeder is online
 * there. The system's questions are answered on `page`, the app's own steps within its frame.
 */
import { type FrameLocator, type Page } from '@playwright/test';

import { expect, type LocalServer, test } from './fixtures';
import { button, goTo, lookFirst, openHome } from './phone';

const ID = 'KSO01F0001';

/** Answers the system's question about a permission. */
const allow = (page: Page, name: RegExp) =>
  page.getByRole('dialog', { name }).getByRole('button', { name: '允许' }).click();

async function chooseNetwork(app: FrameLocator, face: string) {
  await app.getByText(face).click();
  await button(app, '确定').click();
  await app.getByPlaceholder('请输入WIFI密码').fill('kestrino2027');
}

/**
 * Asks the server instead of the app, so a success that is merely shown does not pass.
 */
async function expectHome(server: LocalServer) {
  const feeders = await server.bench<{ deviceId: string; network: string }[]>('feeders');
  expect(feeders.find(({ deviceId }) => deviceId === ID)).toMatchObject({ network: '我的家', online: true });
}

test('a new feeder is brought home over Bluetooth, by its way from the home page', async ({
  page,
  server,
}) => {
  // Collects the console from before the app opens, to make sure at the end that the Wi-Fi
  // password was not logged.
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
  await chooseNetwork(app, '请选择要连接的网络');
  await button(app, '下一步').dblclick();
  await button(app, '完成').click();

  await expect(app.getByText('今日进食')).toBeVisible();
  await expectHome(server);
  expect(logged.filter((line) => line.includes('kestrino2027'))).toEqual([]);
});

test('a feeder is brought home through its own hotspot, by the code on its box', async ({ page, server }) => {
  const app = await openHome(page, '13800000003');
  await goTo(page, 'app_kestrino-net_wifi_step1');
  await allow(page, /位置/);
  await button(app, '扫码').click();
  await allow(page, /拍摄/);
  // Holds the code before the camera, once its use has been allowed.
  await server.bench('phones/phone/hold', { code: ID });
  await expect(app.getByPlaceholder(/设备ID/)).toHaveValue(ID);
  // Two quick taps lead one step on.
  await button(app, '下一步').dblclick();
  // On the hotspot, the phone no longer reaches the server.
  await expect(app.getByText('当前连接的热点')).toBeVisible();
  // Joins the feeder's hotspot, whose name ends like the ID: both share 01F0001.
  await server.bench('phones/phone/set', { ssid: 'kr_01F0001' });
  await expect(app.getByText('[kr_01F0001]')).toBeVisible();
  await lookFirst(page);
  await button(app, '下一步').dblclick();
  await chooseNetwork(app, '点击选择WIFI');
  await button(app, '确认连接').click();

  // The phone reaches the server again only when the feeder has left its hotspot.
  await expect(app.getByText('通用设置')).toBeVisible();
  await expectHome(server);
});
