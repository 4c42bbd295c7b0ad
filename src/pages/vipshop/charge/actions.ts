import { type ChargeData, type Reply } from '#/records';
import { priceformat } from '#/kit/formatters';
import { alipay } from '#/platform/alipay';
import { appState } from '#/platform/appState';
import { wechat } from '#/platform/wechat';
import { type PageContext } from '#/runtime/context';
import { type StoreAction } from '#/runtime/store';
import { showAlert } from '#/services/alerts';
import { translateNow } from '#/services/translations';

export interface State {
  label: string;
  isBusy: boolean;
}
type Action = StoreAction<State>;

const ALIPAY_ANSWERS: Record<string, string | undefined> = {
  '8000': '正在处理中',
  '4000': '操作失败，请重新支付',
  '5000': '重复请求',
  '6001': '用户中途取消，请重新支付',
  '6002': '网络连接出错，请重新支付',
};

const LOADING = '加载中...';
const PAID = '支付成功，跳转中...';
const READ_MS = 1000;

function say(text: string, detail = '', title = ''): void {
  console.log('[ChargeScreen]', text + detail);
  showAlert(title, translateNow(text) + translateNow(detail));
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const onCreateState = (): State => ({ label: LOADING, isBusy: false });

  const show = ({ patch }: Action, label: string) => patch({ label });

  /** Leads on to what the charge names, unless its payer has left already. */
  function leave(action: Action, { lumapp_return_url }: ChargeData['charge']): void {
    show(action, PAID);
    setTimeout(() => {
      if (!context.isInFront()) return;
      if (lumapp_return_url) context.goToHref(lumapp_return_url, { popTo: true });
      else context.navigateBack();
    }, READ_MS);
  }

  async function callAlipay(action: Action, charge: ChargeData['charge'], order: string): Promise<void> {
    try {
      const { resultStatus } = (await alipay.pay(order)) as { resultStatus: string };
      if (resultStatus !== '9000') return say(ALIPAY_ANSWERS[resultStatus] ?? '未知错误请重试');
      say('支付成功！');
      leave(action, charge);
    } catch (error) {
      say('支付宝APP支付失败: ', (error as Error).message);
    }
  }

  async function callWechatpay(
    action: Action,
    charge: ChargeData['charge'],
    params: NonNullable<ChargeData['app_pay_params']>,
  ): Promise<void> {
    const failed = '微信支付失败';
    const isInstalled = await wechat.isInstalled().catch((error: Error) => {
      say('微信 SDK 检测失败，请重试: ', error.message, failed);
      return true;
    });
    if (!isInstalled) return say('请先安装微信 App 后再使用微信支付', '', '支付失败');
    try {
      const answer = (await wechat.pay({
        partnerId: params.partnerid,
        prepayId: params.prepayid,
        nonceStr: params.noncestr,
        timeStamp: params.timestamp,
        package: params.package,
        sign: params.sign,
      })) as { type: string; errCode: number; errStr: string };
      if (answer.type !== 'PayReq.Resp' || answer.errCode !== 0)
        return say('微信支付失败: ', `${translateNow(answer.errStr)}(${answer.errCode})`, failed);
      say('微信支付成功', '', '支付成功');
      leave(action, charge);
    } catch (error) {
      console.error('[ChargeScreen]', error);
      say('微信支付失败，请重试', '', failed);
    }
  }

  async function payCharge(action: Action): Promise<void> {
    const { data: reply } = await context.fetch<Reply<{ object: ChargeData }>>(
      'get/zolapp/get_zolapp_charge_data',
      { charge_id: context.query.id },
    );
    if (reply.status === 'success') show(action, priceformat(reply.object.charge.amount, 'cnyint'));
    else if (action.state.label === LOADING) show(action, '');
    // Whoever has gone on to another order would take this payment for that one's; behind others, an app opens none.
    if (!context.isInFront() || appState.current() !== 'active') return;
    if (reply.status !== 'success') return say('支付数据获取错误: ', reply.message);
    const { charge, app_pay_url, app_pay_params } = reply.object;
    if (charge.paid) return say('订单已支付无需重复支付');
    if (app_pay_url) return callAlipay(action, charge, app_pay_url);
    if (app_pay_params) return callWechatpay(action, charge, app_pay_params);
    say('获取支付链接失败');
  }

  async function pay(action: Action): Promise<void> {
    const { state, patch } = action;
    if (state.isBusy) return;
    patch({ isBusy: true });
    await payCharge(action).finally(() => patch({ isBusy: false }));
  }

  return { actions: { onCreateState, onReady: pay, func1: pay } };
}
