import { expect, test } from './fixtures';
import { button, goTo, openHome } from './phone';

const PARTNER = '13800000005';

test('takes part in an event, which then counts among the others', async ({ page }) => {
  const app = await openHome(page, PARTNER);
  await goTo(page, 'app_kestrino-pshop_event_join');
  const joined = app.getByText(/^额外收益：/);
  await expect(joined).toHaveCount(1);

  const event = button(app, /^开箱有礼.*零食礼包/);
  await button(app, '活动资讯').click();
  await event.click();
  await button(app, '参与').click();
  await expect(event).toBeVisible();
  await button(app, '返回').click();
  await expect(joined).toHaveCount(2);
});

test('opens a paper of the academy', async ({ page }) => {
  const app = await openHome(page, PARTNER);
  await goTo(page, 'app_kestrino-collegelist');
  await button(app, '产品培训材料 展开').click();
  await button(app, '产品培训材料').click();
  await button(app, '门店培训手册').click();
  await button(app, '文件列表 展开').click();
  await button(app, '打开 门店培训手册.pdf').click();
  await expect(page.getByRole('dialog', { name: /\/cdn\/paper-training\.pdf$/ })).toBeVisible();
});
