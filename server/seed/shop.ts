/*
 * Creates the membership plans and then one member's order history through the shop's own
 * placeOrder and completeOrder. Plans come first, because the orders look them up. The member's
 * membership of the feeder must exist as well: without it, placeOrder would treat a plan as goods.
 */
import { type OrderState, type VipPlanData } from '#/records';

import { chinaTime, DAY, deviceMembers, type Order, orders, vipPlans } from '../records';
import { completeOrder, placeOrder } from '../shop/orders';
import { type People } from './accounts';

const LASTING = [
  { name: '月卡', expire_days: 30 },
  { name: '季卡', expire_days: 90 },
  { name: '半年卡', expire_days: 180 },
  { name: '年卡', expire_days: 365 },
] as const;
/**
 * Prices follow the order of LASTING: 24 hours at index 3 is the 365-day plan for 15,900.
 */
const PRICES = { 24: [1990, 4990, 8990, 15900], 48: [2990, 7990, 14900, 26800] } as const;
const KINDS = { 24: '标准会员', 48: '高级会员' } as const;

const benefits = (hours: number) =>
  [
    `云端保存最近${hours}小时的录像，随时回看`,
    '仅对所选设备生效',
    '到期前续费，时长顺延',
    '高级会员期间标准会员暂停计时，之后继续',
  ]
    .map((line, index) => `<p>${index + 1}. ${line}</p>`)
    .join('');

function seedPlans(): void {
  for (const hours of [24, 48] as const) {
    LASTING.forEach(({ name, expire_days }, index) => {
      const plan: VipPlanData = {
        name: `${KINDS[hours]}·${name}`,
        price: PRICES[hours][index]!,
        expire_days,
        video_save_hours: hours,
        remark: `云端录像保存${hours}小时`,
        description: benefits(hours),
        image: `plan-${hours}.webp`,
        order: index + 1,
      };
      vipPlans.create(plan);
    });
  }
}

/** What the maker's shop sells beside plans. */
const goods = (name: string, image: string, price: number) => ({ uuid: '', data: { name, image, price } });

/** Plans on sale, and an order in every state: one plan is running, and one order can still be paid. */
export function seedShop({ owner: member }: People): void {
  seedPlans();
  const membership = deviceMembers.find(
    ({ data }) => data.device_id === 'KSO01A0001' && data.member_uuid === member.uuid,
  );
  const ago = (days: number) => chinaTime(Date.now() - days * DAY);
  const plan = (hours: number, days: number) =>
    vipPlans.find(({ data }) => data.video_save_hours === hours && data.expire_days === days)!;
  // Completing an order for goods records the payment and sets tosend; the later state is then
  // written over it.
  const sent = (order: Order, state: OrderState) => orders.update(completeOrder(order), { data: { state } });

  // Left unpaid for far longer than PAY_MINUTES, this one is shown as cancelled although topay
  // stays stored.
  placeOrder({ member, membership, product: plan(48, 30), created: ago(170) });
  // The payment is dated back along with the order. Completed as of now, the plan would run a full
  // year from today; this way it ends in 365 - 165 = 200 days.
  completeOrder(placeOrder({ member, membership, product: plan(24, 365), created: ago(165) }), ago(165));
  sent(
    placeOrder({ member, product: goods('智能饮水机', 'category-fountain.webp', 19_900), created: ago(60) }),
    'success',
  );
  sent(
    placeOrder({ member, product: goods('逗宠玩具', 'category-toy.webp', 3900), created: ago(2) }),
    'send',
  );
  completeOrder(
    placeOrder({ member, product: goods('鸡肉味猫粮', 'food-cat-chicken.webp', 5900), created: ago(0.5) }),
  );
  // Dated now, so it can be paid for the first half hour after seeding.
  placeOrder({ member, product: goods('Kestrino-Mini', 'model-kso03.webp', 39_900) });
}
