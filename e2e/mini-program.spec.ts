/*
 * Lets a web page inside the app call the phone through the bridge on its window, and checks the
 * answers for storage, location and a toast.
 */
import { expect, test } from './fixtures';
import { expectNotice, openApp } from './phone';

interface Bridge {
  ZolappBridge: { send(action: string, params: object): Promise<unknown> };
}

test('a web page uses the phone through its bridge', async ({ page }) => {
  const app = await openApp(page, 'app_kestrino-mergetermslist');
  const body = app.frameLocator('iframe').locator('body');
  await expect(body).toContainText('协议');
  // Runs in the inner page's own window, where the bridge lives, and resolves with the bridge's
  // answer.
  const ask = (name: string, option?: object) =>
    body.evaluate(
      (_, params) => (window as unknown as Bridge).ZolappBridge.send('bridge:executeWxApi', params),
      { name, option },
    );

  await ask('setStorage', { key: 'seen', data: { page: 2 } });
  expect(await ask('getStorage', { key: 'seen' })).toEqual({ errMsg: 'getStorage:ok', data: { page: 2 } });

  // Not awaited yet: the answer depends on the permission granted in the next step, so waiting
  // here would hang.
  const position = ask('getLocation', { type: 'gcj02' });
  await page.getByRole('dialog', { name: '位置信息' }).getByRole('button', { name: '允许' }).click();
  expect(await position).toMatchObject({
    errMsg: 'getLocation:ok',
    longitude: 114.06301399856547,
  });

  await expectNotice(page, '已找到附近的门店', () => ask('showToast', { title: '已找到附近的门店' }));
});
