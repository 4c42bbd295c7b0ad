import { settings } from '#/config/settings';
import {
  isTransferReported,
  isUnanswered,
  momentOf,
  type Order,
  type PaymentChannel,
  type PaymentMethod,
  type Reply,
  type VoucherPicture,
} from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';
import { type FileDetails } from '#/services/uploads';

import { shopLanguage, type ShopText, shopText } from '../language';

export interface State {
  /** The first load has ended. */
  isLoad: boolean;
  /** What is to be paid; null when it could not be loaded. */
  order: Order | null;
  items: PaymentMethod[];
  paymentCode: string;
  bank_remark: string;
  bank_images: VoucherPicture[];
  /** Seconds that are left for paying. */
  pay_timeout: number;
}
type Action = StoreAction<State>;

export const MAX_PICTURES = 6;

/** Methods of other runtimes. */
const FOREIGN = ['TTPAY', 'KSPAY'];
const ONLINE = ['WXPAY', 'ALIPAY'];

function canPay({ data: { code } }: PaymentMethod, { data: { type } }: Order): boolean {
  if (type === 'charge' || type === 'split') return ONLINE.includes(code);
  // A plan has nothing to deliver.
  if (type === 'vip' && code === 'CODPAY') return false;
  return !FOREIGN.includes(code);
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    checkUploads,
    confirm,
    loadConfig,
    openPage,
    reportRefusal,
    request,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const isSignedIn = signInGate(context);

  const onCreateState = (): State => ({
    isLoad: false,
    order: null,
    items: [],
    paymentCode: 'WXPAY',
    bank_remark: '',
    bank_images: [],
    pay_timeout: 0,
  });

  /** The order list shows what became of the order. */
  const leave = () => openPage('orderlist', {}, { popTo: true });

  const askOrder = (uuid: string) =>
    request('order.list', { limit: 1, offset: 0, filters: { uuid }, order_by: [] });

  async function loadOrder(): Promise<Order | undefined> {
    const uuid = context.query.uuid || settings.developmentOrderUuid;
    const reply = uuid && (await askOrder(uuid));
    return !reply || reply.status === 'error' ? undefined : reply.objects[0];
  }

  /** Whether there is something to pay. If not, the user has been told, and sees the order list. */
  async function isToPay({ data: { state, price } }: Order): Promise<boolean> {
    if (state !== 'topay') toast(shopText(state === 'cancel' ? '订单已关闭' : '订单无需支付'));
    else if (price === 0) await confirm(shopText('0元订单无需支付，点击确定查看订单详情'));
    else return true;
    leave();
    return false;
  }

  const load = singleFlight(async ({ state, patch }: Action) => {
    const order = await loadOrder();
    if (order && !(await isToPay(order))) return;
    const [methods, config] = await Promise.all([request('payment.list'), loadConfig()]);
    if (!order || methods.status === 'error') return patch({ isLoad: true });

    const items = methods.objects.filter((method) => canPay(method, order));
    // An order whose transfer is being looked at does not close.
    const minutes = isTransferReported(order.data) ? 0 : (config?.data.pay_timeout ?? 0);
    const deadline = momentOf(order.created) + minutes * 60_000;
    // A transfer that was sent in can be changed until its money has been found.
    const { bank_remark = '', bank_images = [] } = order.data;
    const offered = bank_remark ? 'BANK' : items[0]?.data.code;
    patch({
      isLoad: true,
      order,
      items,
      pay_timeout: Math.max(0, Math.round((deadline - Date.now()) / 1000)),
      paymentCode: offered ?? state.paymentCode,
      bank_remark,
      bank_images,
    });
  });

  /** Whoever comes back from the bank's app finds what was entered here, also when the order has closed meanwhile. */
  async function onShow(action: Action, payload: ShowPayload): Promise<void> {
    if ((await isSignedIn(payload)) && !action.state.order) await load(action);
  }

  function chooseMethod(
    { patch }: Action,
    { context: { eventData } }: ActionPayload<unknown, PaymentMethod>,
  ) {
    patch({ paymentCode: eventData.data.code });
  }

  function addPicture({ state: { bank_images }, patch }: Action, { data }: ActionPayload<FileDetails>) {
    if (bank_images.length >= MAX_PICTURES) return;
    const { key = '', name } = data;
    const picture = {
      type: 'image',
      value: key,
      name: name || key.split('/').at(-1)!,
      url: '',
      data,
    } as const;
    patch({ bank_images: [...bank_images, picture] });
  }

  async function removePicture({ state, patch }: Action, { data: position }: ActionPayload<number>) {
    const picture = state.bank_images[position];
    if (await confirm('是否确认删除？'))
      patch({ bank_images: state.bank_images.filter((other) => other !== picture) });
  }

  const chooseChannel = ({ data: { order_id } }: Order, paymethod_code: string, channel: PaymentChannel) =>
    request('payment.update_return_url', {
      lang: shopLanguage(),
      channel,
      order_id,
      return_url: '/',
      paymethod_code,
    });

  async function payOnline(order: Order, code: 'WXPAY' | 'ALIPAY'): Promise<void> {
    const reply = await withLoading(() => chooseChannel(order, code, `${code}_APP`));
    // A server that knows no such channel can still be paid: its charge says by what. One that has heard nothing would
    // have the order paid by what was chosen before.
    if (isUnanswered(reply)) return void reportRefusal(reply);
    if (context.isInFront()) context.goToHref(order.data.order_id__toone._lum_pay_url, { redirectTo: true });
  }

  /** Tells how a step ended. What has worked is read in the order list. */
  async function finish(
    step: () => Promise<Reply>,
    success: ShopText,
    unexplained?: ShopText,
  ): Promise<void> {
    if (reportRefusal(await withLoading(step), unexplained && shopText(unexplained))) return;
    // Whoever went back meanwhile has nothing to confirm.
    if (!context.isInFront()) return toast('操作成功');
    await confirm(shopText(success));
    leave();
  }

  async function payByTransfer(action: Action, order: Order): Promise<void> {
    const { bank_remark, bank_images } = action.state;
    if (!bank_remark.trim()) return alert('提示', shopText('请输入付款备注'));
    if (!checkUploads()) return;
    if (!bank_images.length) return alert('提示', shopText('请上传转账凭证'));
    const values = { lang: shopLanguage(), uuid: order.uuid, bank_images, bank_remark };
    const submit = async () => {
      const reply = await request('order_user.submit_bank_data', values);
      return reply.status === 'error' ? reply : chooseChannel(order, 'BANK', 'BANK');
    };
    await finish(submit, '付款凭证提交成功，等待审核后生效，可以继续修改');
  }

  async function payOrder(action: Action): Promise<void> {
    const { order, paymentCode } = action.state;
    if (!order || !(await checkNetStatus())) return;
    if (paymentCode === 'BANK') return payByTransfer(action, order);

    // It may have been paid since the page was loaded, or its transfer reported, on another phone or with an answer that got
    // lost. Who can't learn that would perhaps pay twice.
    const reply = await withLoading(() => askOrder(order.uuid));
    if (!context.isInFront() || reportRefusal(reply)) return;
    const latest = reply.objects[0] ?? order;
    const { bank_remark, bank_images } = action.state;
    // What was entered of a transfer can still be sent in here.
    if (latest.data.state === 'cancel' && (bank_remark || bank_images.length))
      return toast(shopText('订单已关闭'));
    if (!(await isToPay(latest))) return;
    const isReported = isTransferReported(latest.data);
    action.patch({ order: latest, pay_timeout: isReported ? 0 : action.state.pay_timeout });
    const question = isReported
      ? '转账凭证正在审核，现在支付将重复付款。仍要支付吗？'
      : paymentCode === 'MONEY' && '你确定使用余额支付此订单？';
    if (question && !(await confirm(shopText(question)))) return;

    const values = { lang: shopLanguage(), uuid: order.uuid };
    switch (paymentCode) {
      case 'WXPAY':
      case 'ALIPAY':
        return payOnline(order, paymentCode);
      case 'CODPAY':
        return finish(
          () => request('order_user.create_action_codpay', values),
          '货到付款成功，点击确定查看订单详情',
        );
      case 'MONEY':
        return finish(
          () => request('order_user.submit_money_pay', values),
          '付款成功，点击确定查看订单详情',
          '支付失败',
        );
    }
  }

  return {
    actions: {
      onCreateState,
      onShow,
      selectPayMethod: chooseMethod,
      payNow: singleFlight(payOrder),
      func1: load,
      func2: addPicture,
      func3: removePicture,
    },
  };
}
