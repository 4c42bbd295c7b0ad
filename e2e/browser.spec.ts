import { expect, test } from './fixtures';
import { openHomeAlone } from './phone';

test.use({ isMobile: true, viewport: { width: 390, height: 640 } });

const OWNER = '13800000001';

test('the app fills a phone’s own browser, also after a page has slid in', async ({ page }) => {
  const first = page.waitForResponse(/\/index-[0-9a-f]+\.js$/);
  await openHomeAlone(page, OWNER);
  expect((await first).headers()).toMatchObject({
    'content-encoding': 'br',
    'cache-control': expect.stringContaining('immutable'),
  });

  const tabs = page.getByRole('tablist');
  await page.getByText('我的', { exact: true }).click();
  await page.getByText('帮助与反馈').click();
  await expect(tabs).toBeHidden();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(tabs).toBeInViewport({ ratio: 1 });
  expect(await tabs.boundingBox()).toMatchObject({ x: 0, width: 390 });
});
