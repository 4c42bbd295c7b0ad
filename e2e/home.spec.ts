/*
 * Drives the app's home page against a local server, from the first launch to edit mode, a lost
 * network and notifications. The app is reached through a frame locator, while `page` holds what
 * the phone shows around it, such as permission questions and alerts. act() changes a feeder and
 * server.bench() a phone, and the expectations then wait for the app to follow.
 */
import { type FrameLocator, type Locator } from '@playwright/test';

import { FAMILY, act, OWNER } from './feeder';
import { finger, type Hand } from './finger';
import { expect, test } from './fixtures';
import { code, expectNotice, openHome, receiveCode, signIn } from './phone';

/**
 * The name matches as a part, so other words on the card do no harm. Pass one for another device,
 * or for this one after a rename.
 */
const card = (app: FrameLocator, name = '客厅喂食器') => app.getByRole('button', { name });
/**
 * Stands for the tab bar, which is hidden in the guide and in edit mode.
 */
const tabs = (app: FrameLocator) => app.getByText('我的', { exact: true });

/** Begins edit mode with a long press. */
async function choose(hand: Hand, app: FrameLocator, device: Locator): Promise<void> {
  // A sheet that has just closed takes taps for a moment yet.
  await device.click({ trial: true });
  // The check is handed to the press instead of following it, so edit mode has to begin as part of
  // the press.
  await hand.press(device, () => expect(app.getByText('选择设备')).toBeVisible());
}

test('leads a newcomer through the guide and the sign-in to feeders that live', async ({ page, server }) => {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByRole('button', { name: '同意并继续' }).click();
  await page.getByRole('button', { name: '允许' }).click();

  // A swipe of 240 pixels to the left, told in five moves instead of one jump.
  const turnPage = async () => {
    await page.mouse.move(300, 300);
    await page.mouse.down();
    await page.mouse.move(60, 300, { steps: 5 });
    await page.mouse.up();
  };
  const begin = app.getByRole('button', { name: '开启全新体验' });
  await expect(app.getByText('随时随地和TA亲密互动')).toBeInViewport();
  await expect(tabs(app)).toBeHidden();
  await turnPage();
  await expect(app.getByText('可爱瞬间不再错过')).toBeInViewport();
  // Still hidden on the second page, so the click below also shows that the second swipe turned
  // one.
  await expect(begin).toBeHidden();
  await turnPage();
  await begin.click();

  await app.getByRole('checkbox').click();
  await code(app).fill(await receiveCode(app, server, OWNER));
  await signIn(app).click();
  await expect(card(app)).toBeVisible();
  // The card has to follow without a reload.
  await act(server, 'set', { isConnected: false });
  await expect(card(app)).toContainText('设备离线');

  // Nothing of the page lies beyond its edges, where a browser could scroll to.
  const greeting = app.getByText('你好，小满');
  // A click waits until the page stands still.
  await greeting.click({ trial: true });
  const place = await greeting.boundingBox();
  // Tries to scroll each ancestor by 100 pixels. One with nothing beyond its edges stays at 0, so
  // the greeting's box is the same afterwards.
  await greeting.evaluate((element) => {
    for (let box = element.parentElement; box; box = box.parentElement) box.scrollTop = 100;
  });
  expect(await greeting.boundingBox()).toEqual(place);
});

test('shows on two phones at once what happens at a feeder', async ({ page, browser, server }) => {
  // browser.newPage() brings a context of its own, so the two phones share no storage and can be
  // signed in as different people.
  const other = await browser.newPage();
  const phones = await Promise.all([openHome(page, OWNER), openHome(other, FAMILY)]);
  await expect(phones[0].getByText('你好，小满')).toBeVisible();
  await expect(phones[1].getByText('你好，奶奶')).toBeVisible();
  await expect(phones[0].getByTestId('unread')).toBeVisible();
  // Runs one check on both phones side by side. It gets the app besides the card, for texts that
  // stand outside the card.
  const onBoth = (check: (card: Locator, app: FrameLocator) => Promise<void>) =>
    Promise.all(phones.map((app) => check(card(app), app)));
  await onBoth((card) => expect(card).toBeVisible());

  await act(server, 'set', { isConnected: false });
  await onBoth((card) => expect(card).toContainText('设备离线'));
  await act(server, 'set', { isConnected: true });
  await onBoth((card) => expect(card).not.toContainText('设备离线'));

  await act(server, 'button');
  // The expected sums come from the server's answer, because the day may hold more than the 7
  // grams eaten here.
  const { today } = await act(server, 'eat', { grams: 7 });
  await onBoth(async (card) => {
    await expect(card).toContainText(`今日进食${today.eatenGrams}克`);
    await expect(card).toContainText(`出粮次数${today.dispensings}次`);
  });

  await act(server, 'store', { grams: 0 });
  await onBoth((_, app) => expect(app.getByText('粮桶内无粮，请及时添加')).toBeVisible());

  await choose(await finger(page), phones[0], card(phones[0]));
  // Only the first phone deletes; the other has to lose its card without being touched.
  await phones[0].getByRole('button', { name: '删除' }).click();
  await expectNotice(page, '操作成功', () => phones[0].getByRole('button', { name: '确认' }).click());
  await onBoth((card) => expect(card).toBeHidden());
});

test('renames and removes devices in edit mode', async ({ page }) => {
  const app = await openHome(page, OWNER);
  const [living, study] = [card(app), card(app, '书房喂食器')];
  const ticks = app.getByRole('checkbox', { checked: true });
  const rename = app.getByRole('button', { name: '重命名' });

  const hand = await finger(page);
  await choose(hand, app, living);
  await expect(tabs(app)).toBeHidden();
  // The long press has ticked the pressed device itself.
  await expect(ticks).toHaveCount(1);
  await study.getByRole('checkbox').click();
  await expect(ticks).toHaveCount(2);
  await expect(rename).toBeHidden();
  // A tap on the card takes its tick back as the checkbox would, from 2 to 1, and with a single
  // device chosen renaming is offered again.
  await study.click({ position: { x: 40, y: 40 } });
  await expect(ticks).toHaveCount(1);

  await rename.click();
  // Closes the naming alone: edit mode goes on, or the next click on rename would find no button.
  await app.getByRole('textbox').press('Escape');
  await expect(app.getByText('设备命名')).toBeHidden();
  await rename.click();
  await app.getByLabel('清空').click();
  await app.getByRole('textbox').fill('阳台喂食器');
  await expectNotice(page, '编辑成功', () => app.getByRole('button', { name: '保存' }).click());
  await expect(card(app, '阳台喂食器')).toBeVisible();
  // Saving ends edit mode as well, so the steps below have to begin it anew.
  await expect(tabs(app)).toBeVisible();

  // The back key ends edit mode, and leaves the app only when pressed again.
  await choose(hand, app, study);
  await page.keyboard.press('Escape');
  await expect(app.getByText('你好，小满')).toBeVisible();

  // The second tap is not for the key that has taken this one's place.
  await choose(hand, app, study);
  await app.getByRole('button', { name: '关闭' }).dblclick();
  await expect(app.getByText('你好，小满')).toBeVisible();

  // A held key is a long press, too.
  await study.focus();
  await page.keyboard.down('Enter');
  // A second down without an up between them counts as a repeat, which is what a held key sends.
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  // The held key has ticked the study's feeder and this tap adds the renamed one, so deleting
  // leaves no device at all.
  await card(app, '阳台喂食器').click({ position: { x: 40, y: 40 } });
  await app.getByRole('button', { name: '删除' }).click();
  await app.getByRole('button', { name: '确认' }).click();
  await expect(app.getByText('当前还没有任何设备，点击前往添加')).toBeVisible();
});

test('comes back without a flicker, and with what is new', async ({ page, server }) => {
  const app = await openHome(page, OWNER);
  const picture = card(app).locator('img').last();
  await expect(picture).toBeVisible();
  // The mark lives on this DOM node alone; a picture that was built anew would come without it.
  await picture.evaluate((node) => (node.dataset.first = 'true'));
  const isSamePicture = () => expect(picture).toHaveAttribute('data-first', 'true');

  // Waits from before the click, as a quick response could otherwise be missed.
  const isLoadedAgain = page.waitForResponse(/member\.get_user_message/);
  await tabs(app).click();
  await app.getByText('首页', { exact: true }).click();
  await isLoadedAgain;
  await isSamePicture();
  await server.bench('phones/all/press', { key: 'home' });
  // The store runs empty while the app is away, so the warning has to be there after the return.
  await act(server, 'store', { grams: 0 });
  await server.bench('phones/all/press', { key: 'return' });
  await expect(app.getByText('粮桶内无粮，请及时添加')).toBeVisible();
  await isSamePicture();
});

test('says that there is no network, and launches once there is one', async ({ page, server }) => {
  const app = await openHome(page, OWNER);
  const offline = app.getByText('请检查您的网络');
  // Set before the reload, so that the launch itself meets no network.
  await server.bench('phones/all/set', { network: 'none' });
  await page.reload();
  await expect(offline).toBeVisible();
  await app.getByRole('button', { name: '刷新' }).click();
  await expect(offline).toBeVisible();

  // Shows that refreshing really launches, and does not merely take the message away.
  const launch = page.waitForRequest(/zolapp\/launch/);
  await server.bench('phones/all/set', { network: 'wifi' });
  await app.getByRole('button', { name: '刷新' }).click();
  await launch;
  await expect(card(app)).toBeVisible();
});

test('begins without a server, says so, and goes on when it is there', async ({ page, server }) => {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  const agree = app.getByRole('button', { name: '同意并继续' });
  await agree.waitFor();
  // Stopped only after the button is there, since the page could not load without the server.
  await server.stop();
  await agree.click();
  const message = app.getByText('请授予网络权限或者检查网络连接');
  await expect(message).toBeVisible();
  await server.start();
  await app.getByRole('button', { name: '重试' }).click();
  // The push service is set up at the end of a launch.
  await expect(page.getByRole('button', { name: '允许' })).toBeVisible();
});

test('opens what a notification links to, and keeps the video that one brings', async ({ page, server }) => {
  const app = await openHome(page, OWNER);
  // What `more` brings is spread last, so it adds to the title and content and could also replace
  // them.
  const notify = (more: object) =>
    server.bench('phones/all/notify', { title: '精彩视频', content: '小橘在吃饭', ...more });
  await notify({ link: 'app_kestrino-mwssage_center' });
  await page.getByRole('alert').getByRole('button', { name: '小橘在吃饭' }).click();
  // This text belongs to the home page; once it is hidden, the link has led away from there.
  await expect(app.getByText('全部设备')).toBeHidden();
  await page.keyboard.press('Escape');

  const saved = page.waitForEvent('download');
  await notify({ video: `${server.url}/cdn/camera-living.webp` });
  await expectNotice(page, '视频保存至本地', () =>
    page.getByRole('dialog').getByRole('button', { name: '允许' }).click(),
  );
  // The name is a run of lower-case letters or digits, an underscore and the file's own name, such
  // as 17ab_camera-living.webp.
  expect((await saved).suggestedFilename()).toMatch(/^[a-z0-9]+_camera-living\.webp$/);
});
