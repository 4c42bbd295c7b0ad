import { chinaTime } from '#/records';
import { Unanswered } from '#/runtime/appObject';
import { OFFLINE } from '#/services/api';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const codes = ['TTPAY', 'WXPAY', 'ALIPAY', 'BANK', 'MONEY', 'CODPAY', 'KSPAY'];
const methods = codes.map((code, id) => ({ id, data: { code } }));

/** The page for one order, and the names of what it asked the server to do about it. */
async function openOrder(data: object = {}, answers: Record<string, object> = {}) {
  const steps: [string, Record<string, unknown>][] = [];
  const step = (name: string) => (kwargs: Record<string, unknown>) => {
    steps.push([name, kwargs]);
    return answers[name] ?? { status: 'success' };
  };
  const order = {
    uuid: 'o',
    created: chinaTime(Date.now() - 10 * 60_000),
    data: {
      state: 'topay',
      type: 'product',
      price: 1990,
      order_id: '7',
      order_id__toone: { _lum_pay_url: 'charge?id=c' },
      ...data,
    },
  };
  fakeServer(
    cloudFunctions({
      'order.list': () => answers.order ?? { objects: [order] },
      'payment.list': () => ({ objects: methods }),
      'config.get': () => answers.config ?? { object: { data: { pay_timeout: 30 } } },
      ...Object.fromEntries(
        [
          'payment.update_return_url',
          'order_user.create_action_codpay',
          'order_user.submit_bank_data',
          'order_user.submit_money_pay',
        ].map((name) => [name, step(name)]),
      ),
    }),
  );
  const page = fakePage(workflowStoreOptionsFactory, { uuid: 'o' });
  await page.show();
  return {
    ...page,
    order,
    steps,
    async pay(code: string) {
      await page.run('selectPayMethod', { eventData: { data: { code } } });
      await page.run('payNow');
    },
  };
}

const ORDERS = ['app_kestrino-orderlist'];

it.each([
  ['product', ['WXPAY', 'ALIPAY', 'BANK', 'MONEY', 'CODPAY']],
  ['vip', ['WXPAY', 'ALIPAY', 'BANK', 'MONEY']],
  ['charge', ['WXPAY', 'ALIPAY']],
])('offers what can pay an order of the type %s', async (type, offered) => {
  const { state } = await openOrder({ type });
  expect(state.items.map(({ data }) => data.code)).toEqual(offered);
  expect(state.paymentCode).toBe('WXPAY');
  expect(Math.abs(state.pay_timeout - 20 * 60)).toBeLessThan(5);
});

it.each([
  [{ state: 'success' }, '订单无需支付'],
  [{ state: 'cancel' }, '订单已关闭'],
  [{ price: 0 }, undefined],
])('sends whoever has nothing to pay to the order list: %j', async (data, message) => {
  const { state, opened, messages } = await openOrder(data);
  expect([state.order, opened, messages[0]]).toEqual([null, ORDERS, message]);
});

it('shows that an order could not be loaded', async () => {
  const { state, opened } = await openOrder({}, { order: { objects: [] } });
  expect([state.isLoad, state.order, opened]).toEqual([true, null, []]);
});

it('names the channel before it opens the charge, whatever the server thinks of it', async () => {
  const refusal = { 'payment.update_return_url': { status: 'error', message: '参数错误' } };
  const { pay, steps, opened, messages } = await openOrder({}, refusal);
  await pay('ALIPAY');
  expect(steps).toMatchObject([
    ['payment.update_return_url', { order_id: '7', channel: 'ALIPAY_APP', paymethod_code: 'ALIPAY' }],
  ]);
  expect([opened, messages]).toEqual([['charge?id=c'], []]);
});

it('opens no charge that would still be paid by another channel', async () => {
  const { context, pay, opened, messages } = await openOrder();
  const { run } = context.app;
  context.app.run = (async (...call: Parameters<typeof run>) => {
    if (call[0] === 'payment.update_return_url') throw new Unanswered({ message: OFFLINE, error: 'lost' });
    return run(...call);
  }) as typeof run;
  await pay('ALIPAY');
  expect([opened, messages]).toEqual([[], [OFFLINE]]);
});

it('shows an order also without the settings that tell when it closes', async () => {
  const { state } = await openOrder({}, { config: { status: 'error' } });
  expect(state).toMatchObject({ order: { uuid: 'o' }, paymentCode: 'WXPAY', pay_timeout: 0 });
});

it('sends a transfer only with a remark and a picture, and then goes to the order list', async () => {
  const { pay, run, state, steps, messages, opened } = await openOrder();
  await pay('BANK');
  state.bank_remark = '小满';
  await pay('BANK');
  expect([messages, steps]).toEqual([['请输入付款备注', '请上传转账凭证'], []]);
  for (const key of ['files/a', 'b', 'c', 'd', 'e', 'f', 'g'])
    await run('func2', { data: { key, name: key === 'b' ? '' : `${key}.png` } });
  expect(state.bank_images[1]).toMatchObject({ name: 'b', value: 'b', data: { key: 'b' } });
  await run('func3', { data: 1 });
  expect(state.bank_images.map(({ name }) => name)).toEqual([
    'files/a.png',
    'c.png',
    'd.png',
    'e.png',
    'f.png',
  ]);
  await pay('BANK');
  expect(steps).toMatchObject([
    ['order_user.submit_bank_data', { uuid: 'o', bank_remark: '小满', bank_images: state.bank_images }],
    ['payment.update_return_url', { channel: 'BANK' }],
  ]);
  expect(opened).toEqual(ORDERS);
});

it('opens at the transfer that was sent in, which keeps the order open', async () => {
  const { state } = await openOrder({ bank_remark: '小满' });
  expect([state.paymentCode, state.bank_remark, state.pay_timeout]).toEqual(['BANK', '小满', 0]);
});

it.each(['WXPAY', 'MONEY', 'CODPAY'])(
  'warns whoever pays by %s after a transfer was reported, also elsewhere',
  async (code) => {
    const { context, order, pay, state, steps, opened } = await openOrder();
    order.data = { ...order.data, bank_remark: '小满' } as typeof order.data;
    const popUp = jest.spyOn(context.messageBox!, 'popUp').mockResolvedValueOnce(false);
    await pay(code);
    expect(popUp.mock.calls).toEqual([['转账凭证正在审核，现在支付将重复付款。仍要支付吗？']]);
    expect([steps, opened]).toEqual([[], []]);
    expect(state).toMatchObject({ order: { data: { bank_remark: '小满' } }, pay_timeout: 0 });
    popUp.mockResolvedValue(true);
    await pay(code);
    expect([steps.length, opened.length]).toEqual([1, 1]);
  },
);

it.each([
  ['was paid elsewhere', 'success', '订单无需支付'],
  ['has closed', 'cancel', '订单已关闭'],
] as const)('pays nothing that %s, or of which it can learn nothing', async (_, now, reason) => {
  const answers: Record<string, object> = {};
  const { order, pay, opened, steps, messages } = await openOrder({}, answers);
  answers.order = { status: 'error', message: OFFLINE };
  await pay('WXPAY');
  expect([messages, opened]).toEqual([[OFFLINE], []]);
  order.data.state = now;
  delete answers.order;
  await pay('WXPAY');
  expect([messages[1], opened, steps]).toEqual([reason, ORDERS, []]);
});

it('pays from the balance once, and only after a question', async () => {
  const { context, run, pay, steps, opened } = await openOrder();
  const popUp = jest.spyOn(context.messageBox!, 'popUp').mockResolvedValueOnce(false);
  await pay('MONEY');
  expect(steps).toEqual([]);
  popUp.mockResolvedValue(true);
  await Promise.all([run('payNow'), run('payNow')]);
  expect([steps.length, opened]).toEqual([1, ORDERS]);
});

it('keeps the transfer that was entered when the order has closed meanwhile, and when the server refuses it', async () => {
  const refusal = { 'order_user.submit_bank_data': { status: 'error', message: '操作错误' } };
  const { order, show, run, pay, state, messages, opened } = await openOrder({}, refusal);
  await run('func2', { data: { key: 'a', name: 'a.png' } });
  state.bank_remark = '小满';
  order.data.state = 'cancel';
  await show('active');
  await pay('MONEY');
  await pay('BANK');
  expect(messages).toEqual(['订单已关闭', '操作错误']);
  expect([state.bank_remark, state.bank_images.length, state.paymentCode]).toEqual(['小满', 1, 'BANK']);
  expect(opened).toEqual([]);
});

it('does not take its own payment for one made elsewhere', async () => {
  const { context, order, show, pay, messages } = await openOrder();
  jest.spyOn(context.messageBox!, 'popUp').mockImplementation(async (text) => {
    if (text.startsWith('付款成功')) {
      order.data.state = 'success';
      await show('active');
    }
    return true;
  });
  await pay('MONEY');
  expect(messages).toEqual([]);
});
