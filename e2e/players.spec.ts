import { type Locator, type Page } from '@playwright/test';

import { finger, mouse } from './finger';
import { expect, test } from './fixtures';
import { open } from './gallery/open';

/** A clip of thirty seconds with its seek bar: what it shows of itself, and its places by parts of its length. */
async function openClip(page: Page, url: string) {
  await open(page, 'Players', url);
  const clip = page.getByTestId('clip');
  // Nobody has touched the page yet, so the browser refuses to play what it has loaded.
  await expect(clip).toContainText('stands');
  const bar = page.getByRole('slider');
  const at = async (part: number) => {
    const box = (await bar.boundingBox())!;
    return { x: box.x + box.width * part, y: box.y + box.height / 2 };
  };
  return {
    bar,
    at,
    plays: () => expect(clip).toContainText('plays'),
    stands: () => expect(clip).toContainText('stands'),
    second: async () => Number((await clip.innerText()).split(' ')[1]),
    tap: async (part: number) => {
      const { x, y } = await at(part);
      await page.mouse.click(x, y);
    },
  };
}

/** Has the video note in its title what it is like at each of these events: a look from here may come too late. */
const note = (page: Page, event: string, property: 'currentTime' | 'playbackRate') =>
  page.locator('video').evaluate(
    (video: HTMLVideoElement, [event, property]) => {
      video.addEventListener(event, () => (video.title += ` ${Math.round(video[property])}`));
    },
    [event, property] as const,
  );

test('a clip plays and pauses, and moves to a chosen moment each time', async ({ page, server }) => {
  const { bar, plays, stands, second, tap } = await openClip(page, server.url);
  await page.getByRole('button', { name: '播放', exact: true }).click();
  await plays();
  await note(page, 'seeked', 'currentTime');
  for (const moments of [' 15', ' 15 15']) {
    await tap(0.5);
    await expect(page.locator('video')).toHaveAttribute('title', moments);
    await expect.poll(second).toBeGreaterThan(16);
  }
  await page.getByRole('button', { name: '暂停' }).click();
  await stands();
  await bar.focus();
  await page.keyboard.press('ArrowLeft');
  await plays();
});

test('at its end a clip stands still, and begins anew with the next tap', async ({ page, server }) => {
  const { plays, stands, second, tap } = await openClip(page, server.url);
  await tap(0.95);
  await expect.poll(second).toBe(30);
  await stands();
  await note(page, 'seeked', 'currentTime');
  await page.getByRole('button', { name: '播放', exact: true }).click();
  await plays();
  await expect(page.locator('video')).toHaveAttribute('title', ' 0');
});

for (const [name, take] of [
  ['finger', finger],
  ['mouse', mouse],
] as const) {
  test(`a clip runs faster while it is pressed, which is no tap (${name})`, async ({ page, server }) => {
    const { plays, tap } = await openClip(page, server.url);
    const hand = await take(page);
    await tap(0.1);
    await plays();
    await note(page, 'ratechange', 'playbackRate');
    const fast = page.getByText('快进中');
    await hand.press(page.getByRole('button', { name: '暂停' }), async () => {
      await expect(fast).toBeVisible();
      await hand.slide({ x: 40, y: 300 });
      await expect(fast).toBeVisible();
    });
    await expect(fast).toBeHidden();
    await expect(page.locator('video')).toHaveAttribute('title', ' 3 1');
    await plays();
  });

  test(`a drag along the wide bar moves there, a tap does not (${name})`, async ({ page, server }) => {
    await page.setViewportSize({ width: 800, height: 560 });
    const { at, bar, plays, second, tap } = await openClip(page, server.url);
    await tap(0.1);
    await plays();
    await page.getByText('layout').click();
    await plays();
    await tap(0.8);
    expect(await second()).toBeLessThan(24);
    const hand = await take(page);
    const width = (await at(1)).x - (await at(0)).x;
    await hand.drag(bar, { x: width * 0.3 });
    await expect.poll(second).toBeGreaterThanOrEqual(24);
  });
}

test('while a finger is on the wide bar, the moment that it would choose is shown', async ({
  page,
  server,
}) => {
  await page.setViewportSize({ width: 800, height: 560 });
  const { at } = await openClip(page, server.url);
  await page.getByText('layout').click();
  const [from, to] = [await at(0.2), await at(0.55)];
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 3 });
  await expect(page.getByText('00:16丨00:30')).toBeVisible();
  await page.mouse.up();
  await expect(page.getByText('00:16丨00:30')).toBeHidden();
});

test('a video in a page goes on in full screen, and back in the page from there', async ({
  page,
  server,
}) => {
  await open(page, 'InlineVideo', server.url);
  const inline = page.getByTestId('inline');
  const timeOf = (video: Locator) => video.evaluate((it: HTMLVideoElement) => it.currentTime);
  const time = () => timeOf(inline.locator('video'));
  await inline.click({ position: { x: 20, y: 20 } });
  await inline.getByRole('button', { name: '播放' }).click();
  await expect.poll(time).toBeGreaterThan(1);
  await inline.getByRole('button', { name: '全屏' }).click();
  await expect(inline.getByRole('button', { name: '播放' })).toBeVisible();
  const left = await time();
  await expect.poll(() => timeOf(page.locator('video').last())).toBeGreaterThan(left + 1);
  expect(await time()).toBe(left);
  await page.getByRole('button', { name: '退出全屏' }).click();
  await expect(inline.getByRole('button', { name: '暂停' })).toBeVisible();
  expect(await time()).toBeGreaterThan(left + 1);
});
