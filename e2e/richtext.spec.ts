import { expect, test } from './fixtures';
import { folder } from './gallery/open';
import { expectNotice } from './phone';

test.use({ webFolder: folder });

test('a rich text is read, changed and saved in its editor', async ({ page }) => {
  await page.goto('/');
  const app = page.frameLocator('iframe[title=Drowsel]');
  await app.getByText('Richtext', { exact: true }).click();
  await app.getByText('点击编辑').click();

  const editor = app.frameLocator('iframe');
  const text = editor.getByRole('textbox');
  await expect(text.getByRole('heading')).toHaveText('每周清洗');
  await text.getByText('装回').click();
  await page.keyboard.press('End');
  await page.keyboard.type('粮桶');
  await page.keyboard.press('Enter');
  await editor.getByRole('button', { name: '引用' }).click();
  await editor.getByRole('button', { name: '加粗' }).click();
  await page.keyboard.type('勿冲洗机身');
  await expectNotice(page, '富文本已更新', () => editor.getByRole('button', { name: '保存' }).click());

  await expect(app.getByText('富文本(2段)')).toBeVisible();
  const preview = app.frameLocator('iframe');
  await expect(preview.locator('p')).toHaveText(['取下食碗。', '装回粮桶']);
  await expect(preview.locator('li')).toHaveText(['温水', '晾干']);
  await expect(preview.locator('blockquote strong')).toHaveText('勿冲洗机身');
});

test('a phone may hand the editor its text after the editor has begun', async ({ page }) => {
  await page.goto('/qapi/fapp/ilexical');
  await page.evaluate(() =>
    Object.assign(window, { injectedJavaScriptBeforeContentLoadedData: { value: '<p>每周清洗</p>' } }),
  );
  await expect(page.getByRole('textbox')).toHaveText('每周清洗');
});
