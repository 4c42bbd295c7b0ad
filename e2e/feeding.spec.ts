import { type FrameLocator, type Page } from '@playwright/test';

import { FAMILY, feeder, liveUntil, open, OWNER, row } from './feeder';
import { expect, test } from './fixtures';
import { button, expectNotice, lookFirst, openHome } from './phone';

const entry = (app: FrameLocator, time: string) => app.getByRole('switch', { name: time });

async function chooseTime(app: FrameLocator, time: string) {
  await row(app, '喂食时间').click();
  const { keyboard } = app.owner().page();
  for (const [column, figure] of time.split(':').entries()) {
    const wheel = app.getByRole('spinbutton').nth(column);
    const [last, wanted] = [[23, 59][column]!, Number(figure)];
    const isLate = wanted > last / 2;
    await wheel.press(isLate ? 'End' : 'Home');
    const steps = isLate ? last - wanted : wanted;
    for (let turned = 0; turned < steps; turned += 1) await keyboard.press(isLate ? 'ArrowUp' : 'ArrowDown');
  }
  await button(app, '保存').click();
  await expect(row(app, '喂食时间')).toContainText(time);
  await expect(app.getByRole('spinbutton')).toHaveCount(0);
}

async function chooseGrams(app: FrameLocator, page: Page, rowsUp: number) {
  await row(app, '克数').click();
  const wheel = app.getByRole('spinbutton');
  await wheel.hover();
  const { x, y, width, height } = (await wheel.boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + height / 2 - (rowsUp * height) / 5, { steps: 10 });
  // A hand that stops before it lets go throws nothing.
  await page.waitForTimeout(150);
  await page.mouse.up();
  await button(app, '保存').click();
}

test('feeds by itself what was planned, and all members see it', async ({ page, browser, server }) => {
  // Until noon nothing else is planned.
  const before = await liveUntil(server, '09:00');
  const home = await openHome(await browser.newPage(), OWNER);
  const app = await open('mode_select', page, server, FAMILY);
  await app.getByRole('radio', { name: '定时出粮' }).getByRole('button', { name: '进入设置' }).click();
  await button(app, '添加喂食计划').click();
  await chooseTime(app, '10:05');
  await chooseGrams(app, page, 3);
  await expect(row(app, '克数')).toContainText('13克');
  await button(app, '完成').click();
  await expect(entry(app, '10:05')).toBeChecked();

  const after = await liveUntil(server, '11:00');
  expect(after.storeGrams).toBe(before.storeGrams - 13);
  expect(after.today.dispensings).toBe(before.today.dispensings + 1);
  await expect(home.getByRole('button', { name: '客厅喂食器' })).toContainText(
    `出粮次数${after.today.dispensings}次`,
  );
});

test('keeps the changes of two members who have the plan open', async ({ page, browser, server }) => {
  const owner = await open('timer_index', page, server);
  const family = await open('timer_index', await browser.newPage(), server, FAMILY);
  await expect(entry(family, '07:30')).toBeChecked();
  await Promise.all([page.waitForResponse(/send_feed_config/), entry(owner, '07:30').click()]);

  await entry(family, '12:30').click();
  await expect(entry(family, '07:30')).not.toBeChecked();
  await expect(entry(family, '12:30')).not.toBeChecked();
  await expect(entry(owner, '12:30')).not.toBeChecked();
  await server.bench('phones/all/press', { key: 'home' });
  await server.bench('phones/all/press', { key: 'return' });
  await expect(entry(owner, '12:30')).not.toBeChecked();
  await expect(entry(owner, '07:30')).not.toBeChecked();
});

test('puts an entry in the place of another, and stops feeding what is deleted', async ({ page, server }) => {
  const app = await open('timer_index', page, server);
  await app.getByText('12:30').click();
  await expect(row(app, '喂食时间')).toContainText('12:30');
  // The second tap of an impatient hand does not go on to the page beneath.
  await button(app, '返回').dblclick();
  await button(app, '12:30 15克 周一至周日').click();
  await chooseTime(app, '18:30');

  // Whoever comes back to the app finds what was chosen.
  await server.bench('phones/all/press', { key: 'home' });
  await server.bench('phones/all/press', { key: 'return' });
  await expect(row(app, '喂食时间')).toContainText('18:30');
  await row(app, '重复').click();
  for (const day of ['星期二', '星期四']) await app.getByRole('checkbox', { name: day }).click();
  await button(app, '保存').click();
  await button(app, '完成').click();
  await expect(button(app, '18:30 15克 周一 周三 周五 周六 周日')).toBeVisible();
  await expect(app.getByRole('switch')).toHaveCount(3);

  await button(app, '编辑').click();
  await page.keyboard.press('Escape');
  // Other keys take their places: the second tap is not for those.
  await button(app, '编辑').dblclick();
  await button(app, '取消').dblclick();
  await lookFirst(page);
  await button(app, '编辑').click();
  await lookFirst(page);
  await expectNotice(page, '未选中任何喂食计划', () => button(app, '删除').click());
  for (const tick of await app.getByRole('checkbox').all()) await tick.click();
  await button(app, '删除').click();
  await button(app, '确认').click();
  await expect(app.getByText('点击添加一份新的喂食计划')).toBeVisible();
  await expect(button(app, '编辑')).toBeHidden();
  expect((await feeder(server)).nextFeeding).toBeNull();
});

test('takes back what could not be sent, and says so', async ({ page, server }) => {
  const loaded = page.waitForResponse(/device.user_get/);
  const app = await open('mode_select', page, server);
  await (await loaded).finished();
  const chosen = app.getByRole('radio', { checked: true });
  const failed = async () => {
    await expect(button(app, '确定')).toBeVisible();
    await expect(app.getByText('网络异常，请检查您的网络').last()).toBeVisible();
    await button(app, '确定').click();
  };
  await expect(chosen).toHaveAccessibleName('定时出粮');
  await server.bench('phones/all/set', { network: 'none' });
  await expectNotice(page, '网络异常，请检查您的网络', () =>
    app.getByRole('radio', { name: '手动出粮' }).click(),
  );
  await server.bench('phones/all/set', { network: 'wifi' });
  await server.stop();
  await app.getByRole('radio', { name: '手动出粮' }).click();
  await failed();
  await expect(chosen).toHaveAccessibleName('定时出粮');
  await server.start();

  // The next page reports its mode beside loading its plan.
  const report = page.waitForResponse(/update_auto_feed/);
  await app.getByRole('radio', { name: '定时出粮' }).getByRole('button', { name: '进入设置' }).click();
  await expect(entry(app, '07:30')).toBeChecked();
  await (await report).finished();
  await server.stop();
  await entry(app, '07:30').click();
  await failed();
  await expect(entry(app, '07:30')).toBeChecked();
  await server.start();

  await button(app, '添加喂食计划').click();
  await chooseTime(app, '03:00');
  await chooseGrams(app, page, 0);
  await server.stop();
  await button(app, '完成').click();
  await failed();
  await server.start();
  await chooseTime(app, '04:00');
  await button(app, '完成').click();
  await expect(entry(app, '04:00')).toBeChecked();
  await expect(app.getByRole('switch')).toHaveCount(5);

  // On a small phone the plan is now longer than the screen.
  await page.setViewportSize({ width: 360, height: 602 });
  const last = button(app, '18:30 15克 周一至周日');
  await expect(last).not.toBeInViewport({ ratio: 1 });
  await page.mouse.move(180, 300);
  // The page may still be taking its new height.
  await expect(async () => {
    await page.mouse.wheel(0, 500);
    await expect(last).toBeInViewport({ ratio: 1, timeout: 500 });
  }).toPass();
});
