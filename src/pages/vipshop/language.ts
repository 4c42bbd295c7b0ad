import { isTransferReported, type OrderData, type OrderType } from '#/records';
import { getLang } from '#/services/stored';

/** What the shop's own operations call the app's language. */
export const shopLanguage = (): 'cn' | 'en' => (getLang().startsWith('zh') ? 'cn' : 'en');

const TYPES: Partial<Record<OrderType, string>> = {
  product: 'Product order',
  groupon: 'Groupon order',
  cut: 'Bargain order',
  seckill: 'Second-kill order',
  period: 'Period order',
  membercard: 'Membercard order',
  charge: 'Recharge order',
  split: 'Batch payment order',
};

/** The shop's English comes with the app, so these texts need no `t`, and no server has to know them. */
const ENGLISH = {
  // Of an order that still has to be paid.
  操作成功: 'Order placed',

  支付剩余时间: 'Pay countdown',
  选择支付方式: 'Payment Method',
  请转账至以下账号并上传付款凭证: 'Please transfer to the following account and upload the payment voucher',
  '户 名：': 'Account name：',
  '卡 号：': 'Card number：',
  '开户行：': 'Account bank：',
  请输入付款备注: 'Please enter payment notes',
  '付款凭证(可上传多张图片凭证)': ' payment voucher (can upload more than one picture voucher)',
  点击上传: 'Upload',
  订单加载错误: 'Load fail',
  订单无需支付: 'Order not need to pay',
  订单已关闭: 'The order has been closed',
  '0元订单无需支付，点击确定查看订单详情': 'No payment is required for the order of 0 yuan',
  '货到付款成功，点击确定查看订单详情': 'Payment on delivery succeeded',
  请上传转账凭证: 'Please upload the transfer vouche',
  '付款凭证提交成功，等待审核后生效，可以继续修改': 'Submitted successfully, waiting for approval',
  '你确定使用余额支付此订单？': 'Balance payment？',
  '转账凭证正在审核，现在支付将重复付款。仍要支付吗？':
    'Your bank transfer is being looked at. If you pay now, you pay twice. Pay all the same?',
  支付失败: 'Pay error',
  '付款成功，点击确定查看订单详情': 'Pay success',

  时间筛选: 'Date',
  至: 'To',
  重置: 'Reset',
  '订单编号 ${t1}': 'Order Id ${t1}',
  '应付：': 'Payable：',
  前往支付: 'Pay',
  查看凭证: 'Voucher',
  全部: 'All',
  待付款: 'Topay',
  待发货: 'Tosend',
  已发货: 'Send',
  已完成: 'Success',
  已取消: 'Cancel',
  已经到底了: 'End',
};
export type ShopText = keyof typeof ENGLISH;

export const shopText = (text: ShopText): string => (shopLanguage() === 'cn' ? text : ENGLISH[text]);

/** In Chinese the server names states and types itself. */
export function orderState(data: OrderData): string {
  if (shopLanguage() === 'cn') return data._state_display;
  return isTransferReported(data) ? 'Under review' : data.state;
}
export const orderType = ({ type, _type_display }: OrderData): string | undefined =>
  shopLanguage() === 'cn' ? _type_display : TYPES[type];
