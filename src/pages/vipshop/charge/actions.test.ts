import { alipay } from '#/platform/alipay';
import { alert } from '#/platform/alert';
import { wechat } from '#/platform/wechat';
import { fakePage, signInUser } from '#/test/fakePage';
import { fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

const said: string[] = [];
beforeEach(() => {
  jest.useFakeTimers();
  signInUser();
  said.length = 0;
  jest.spyOn(alert, 'show').mockImplementation((title, message) => void said.push(title + message));
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const charge = { paid: false, amount: 12345, lumapp_return_url: 'app_kestrino-vipcenter?a=1' };
const app_pay_params = { prepayid: 'p' };

async function pay(answer: object) {
  fakeServer({ '/qapi/zolapp/get_zolapp_charge_data': () => ({ body: answer }) });
  const page = fakePage(workflowStoreOptionsFactory, { id: 'c' });
  await page.run('onReady');
  jest.runOnlyPendingTimers();
  return page;
}
const payObject = (object: object) => pay({ status: 'success', object: { charge, ...object } });

it('leads on after a payment, unless its payer has left', async () => {
  const send = jest.spyOn(alipay, 'pay').mockResolvedValue({ resultStatus: '9000' });
  const page = await payObject({ app_pay_url: 'order', app_pay_params });
  expect(send).toHaveBeenCalledWith('order');
  expect([page.opened, said]).toEqual([['app_kestrino-vipcenter?a=1'], ['支付成功！']]);

  page.navigation.isFocused = () => false;
  await page.run('func1');
  jest.runOnlyPendingTimers();
  expect(page.opened).toHaveLength(1);
});

it('pays nothing and says nothing when its user has left before the charge was there', async () => {
  const send = jest.spyOn(alipay, 'pay');
  for (const answer of [
    { status: 'error' },
    { status: 'success', object: { charge, app_pay_url: 'order' } },
  ]) {
    fakeServer({ '/qapi/zolapp/get_zolapp_charge_data': () => ({ body: answer }) });
    const page = fakePage(workflowStoreOptionsFactory, { id: 'c' });
    const paying = page.run('onReady');
    await page.navigation.blur();
    await paying;
    expect(page.state.isBusy).toBe(false);
  }
  expect([send.mock.calls, said]).toEqual([[], []]);
});

it.each([
  ['8000', '正在处理中'],
  ['6001', '用户中途取消，请重新支付'],
  ['1', '未知错误请重试'],
])('stays when Alipay answers %s', async (resultStatus, message) => {
  jest.spyOn(alipay, 'pay').mockResolvedValue({ resultStatus });
  const { state, opened } = await payObject({ app_pay_url: 'order' });
  expect([said, opened, state]).toEqual([[message], [], { label: '¥ 123.45', isBusy: false }]);
});

it('pays through WeChat where that is installed', async () => {
  jest
    .spyOn(wechat, 'isInstalled')
    .mockResolvedValueOnce(false)
    .mockRejectedValueOnce(new Error('busy'))
    .mockResolvedValue(true);
  const send = jest
    .spyOn(wechat, 'pay')
    .mockResolvedValue({ type: 'PayReq.Resp', errCode: -2, errStr: '用户取消' });
  expect((await payObject({ app_pay_params })).opened).toEqual([]);
  expect((await payObject({ app_pay_params })).opened).toEqual([]);
  send.mockResolvedValue({ type: 'PayReq.Resp', errCode: 0, errStr: '' });
  expect((await payObject({ app_pay_params })).opened).toHaveLength(1);
  expect(said).toEqual([
    '支付失败请先安装微信 App 后再使用微信支付',
    '微信支付失败微信 SDK 检测失败，请重试: busy',
    '微信支付失败微信支付失败: 用户取消(-2)',
    '支付成功微信支付成功',
  ]);
  expect(send).toHaveBeenLastCalledWith(expect.objectContaining({ prepayId: 'p' }));
});

it.each([
  [{ status: 'error', message: '订单已关闭' }, '支付数据获取错误: 订单已关闭'],
  [{ status: 'success', object: { charge: { ...charge, paid: true } } }, '订单已支付无需重复支付'],
  [{ status: 'success', object: { charge } }, '获取支付链接失败'],
])('says why nothing can be paid: %j', async (answer, message) => {
  expect((await pay(answer)).state.isBusy).toBe(false);
  expect(said).toEqual([message]);
});
