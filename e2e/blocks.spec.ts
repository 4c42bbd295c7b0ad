import { expect, test } from '@playwright/test';

import { finger, mouse } from './finger';
import { open } from './gallery/open';

test('a list loads on until its view is full, and again near its end', async ({ page }) => {
  await open(page, 'Paged');
  const row = (text: string) => page.getByText(text, { exact: true });
  // Five rows a page don't reach the end of the view.
  await expect(row('today 14')).toBeAttached();
  await page.waitForTimeout(800);
  await expect(row('today 15')).not.toBeAttached();

  await row('today 14').scrollIntoViewIfNeeded();
  await expect(row('today 19')).toBeAttached();
  await row('today 19').scrollIntoViewIfNeeded();
  await expect(page.getByText('已经到底了')).toBeAttached();
  await row('today 22').scrollIntoViewIfNeeded();

  await page.getByText('tomorrow').click();
  await expect(row('tomorrow 0')).toBeInViewport();
  await page.getByText('broken').click();
  await expect(page.getByText('网络异常，请检查您的网络')).toBeVisible();
  await expect(page.getByRole('button', { name: '刷新' })).toBeVisible();
});

test.describe('far west of China', () => {
  test.use({ timezoneId: 'America/Los_Angeles' });

  test('another day is chosen from the months until today', async ({ page }) => {
    // 01:30 on the first of March in China.
    await page.clock.setFixedTime('2024-02-29T17:30:00Z');
    const events = await open(page, 'Days');
    const day = (name: string) => page.getByRole('button', { name, exact: true });
    await day('今天').click();
    await expect(page.getByText('2024/3')).toBeVisible();
    await expect(day('03月02日')).toBeDisabled();
    await expect(day('下个月')).toBeDisabled();
    await day('上个月').click();
    await day('02月29日').click();
    await expect(page.getByText('02月29日')).toBeVisible();
    expect(await events()).toEqual(['day "2024-02-29"']);

    // Opens where it was left, and also takes the last days of the month before.
    await page.getByText('02月29日').click();
    await day('01月31日').click();
    await expect(page.getByText('01月31日')).toBeVisible();
  });
});

for (const [name, take] of [
  ['finger', finger],
  ['mouse', mouse],
] as const) {
  test(`a drag begins at nothing and follows (${name})`, async ({ page }) => {
    const events = await open(page, 'Gestures');
    const hand = await take(page);
    const area = page.getByText('drag and pinch');
    await hand.drag(area, { x: 8 });
    expect(await events()).toEqual([]);
    await hand.drag(area, { x: 60, y: -30 });
    const pans = (await events()).map(
      (line) => JSON.parse(line.replace('pan ', '')) as Record<string, number>,
    );
    expect(pans[0]).toEqual({ numberOfPointers: 1, translationX: 0, translationY: 0 });
    expect(pans.at(-1)!.translationX).toBeGreaterThan(35);
    expect(pans.at(-1)!.translationY).toBeLessThan(-15);
  });
}

test('a pinch begins at 1, and is no drag', async ({ page }) => {
  const events = await open(page, 'Gestures');
  const cdp = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...xs: number[]) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints: xs.map((x, id) => ({ x, y: 100, id })) });
  await touch('touchStart', 150, 200);
  for (let step = 1; step <= 10; step++) await touch('touchMove', 150 - 5 * step, 200 + 5 * step);
  await touch('touchEnd');
  const lines = await events();
  expect(lines[0]).toBe('pinch {"scale":1}');
  expect(lines.every((line) => line.startsWith('pinch'))).toBe(true);
  // The fingers must move apart a little before it counts as a pinch.
  expect(lines.at(-1)).toMatch(/scale":(1\.[3-9]|2)/);
});

test('what can be put elsewhere shakes, and comes to rest', async ({ page }) => {
  await open(page, 'Gestures');
  /** How often it has moved within ten frames. */
  const moves = () =>
    page.getByText('card').evaluate(async (text) => {
      const places = new Set<string>();
      for (let frame = 0; frame < 10; frame++) {
        places.add(text.parentElement!.style.transform);
        await new Promise(requestAnimationFrame);
      }
      return places.size - 1;
    });
  await page.getByText('shake').click();
  await expect.poll(moves).toBeGreaterThan(0);
  await page.getByText('shake').click();
  await expect.poll(moves).toBe(0);
});

for (const take of [finger, mouse]) {
  test(`a ruler tells the value under its cursor (${take.name})`, async ({ page }) => {
    const events = await open(page, 'Rulers');
    const ruler = page.getByRole('slider', { name: 'kilograms' });
    const cursorAt = (value: string) => expect(ruler).toHaveAttribute('aria-valuenow', value);
    await cursorAt('4.5');
    await expect(page.getByText('07', { exact: true })).toBeVisible();
    const hand = await take(page);
    await hand.drag(ruler, { x: 160 });
    await expect.poll(events).toHaveLength(1);
    const chosen = Number(await ruler.getAttribute('aria-valuenow'));
    expect(chosen).toBeLessThan(3.6);
    expect(await events()).toEqual([`kilograms ${chosen}`]);

    // The page moves it without being told so.
    await page.getByText('heavy').click();
    await cursorAt('9.9');
    await ruler.press('ArrowRight');
    await ruler.press('ArrowRight');
    await cursorAt('10');
    await ruler.press('Home');
    await cursorAt('0');
    expect(await events()).toEqual([`kilograms ${chosen}`, 'kilograms 10', 'kilograms 0']);
  });
}

test('a letter leads to its group, as often as it is tapped', async ({ page }) => {
  const events = await open(page, 'Catalogue');
  const [letter, first] = [page.getByLabel('W', { exact: true }), page.getByText('威犬 19', { exact: true })];
  const top = async () => Math.round((await first.boundingBox())!.y);
  for (let time = 0; time < 2; time++) {
    await letter.click();
    await expect.poll(top).toBeLessThan(60);
    await expect(first).toBeInViewport();
    await page.mouse.move(100, 300);
    // A browser may drop a turn of the wheel while the list still moves.
    await expect(async () => {
      await page.mouse.wheel(0, -700);
      await expect.poll(top, { timeout: 2000 }).toBeGreaterThan(600);
    }).toPass();
  }
  await letter.click();
  await expect.poll(top).toBeLessThan(60);
  await first.click();
  await expect.poll(events).toEqual(['chosen "威犬 19"']);
});

for (const take of [finger, mouse]) {
  test(`a timeline tells the recording under its cursor once it rests (${take.name})`, async ({ page }) => {
    const events = await open(page, 'Timeline');
    const timeline = page.getByRole('slider');
    const hand = await take(page);
    const told = ['rest 2'];
    await expect.poll(events).toEqual(told);
    for (const [key, rest] of [
      ['ArrowLeft', 'rest 1'],
      ['ArrowLeft', 'rest 0'],
      ['ArrowRight', 'rest 1'],
    ] as const) {
      await timeline.press(key);
      told.push(rest);
      await expect.poll(events).toEqual(told);
    }
    // Half an hour is as wide as a third of the screen.
    await hand.drag(timeline, { x: 60 });
    await expect.poll(events).toEqual([...told, 'rest "nowhere"']);
  });
}

test('a timeline opens at the last recording of a day that is chosen while it moves', async ({ page }) => {
  const events = await open(page, 'Timeline');
  await expect.poll(events).toEqual(['rest 2']);
  await (await mouse(page)).drag(page.getByRole('slider'), { x: 60 });
  await page.getByText('load anew').click();
  // By then it has loaded, and come to rest.
  await page.waitForTimeout(2500);
  expect((await events()).at(-1)).toBe('rest 2');
});

test('a timeline stays where it is when the phone is turned', async ({ page }) => {
  const events = await open(page, 'Timeline');
  await expect.poll(events).toEqual(['rest 2']);
  await page.setViewportSize({ width: 800, height: 360 });
  // By then it has come to rest.
  await page.waitForTimeout(1500);
  expect(await events()).toEqual(['rest 2']);
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', '23:40');
});

for (const take of [finger, mouse]) {
  test(`what is held for a moment can be put elsewhere (${take.name})`, async ({ page }) => {
    const events = await open(page, 'Sorting');
    const item = (id: number) => page.getByText(`item ${id}`, { exact: true });
    const hand = await take(page);
    await hand.drag(item(1), { y: 100 }, 800);
    await expect.poll(events).toEqual(['lifted 1', 'order [2,3,1,4]']);
    // This one may not be lifted.
    await hand.drag(item(2), { y: 100 }, 800);

    // Without a moment's hold it scrolls.
    await hand.drag(item(4), { y: -60 });
    await expect(item(2)).not.toBeInViewport();
    expect(await events()).toHaveLength(2);

    await page.getByRole('listitem').filter({ hasText: 'item 4' }).press('ArrowUp');
    await expect.poll(async () => (await events()).at(-1)).toBe('order [2,3,4,1]');
  });
}
