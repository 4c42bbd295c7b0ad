import { type State } from './state';

interface Alert {
  value?: string | number;
  msg: string;
}
interface AlertTable {
  remain_food_status?: Alert[];
  dryer_days?: Alert;
  motor_status?: Alert;
  food_sensor?: Alert;
  plate_status?: Alert[];
  plate_food_weight?: { min: number; max: number; msg: string };
  food_out_weight_more?: Alert;
}

export const DESICCANT_ALERT = '干燥剂用尽，请及时更换';

const builtIn: AlertTable = {
  remain_food_status: [
    { value: '2', msg: '粮桶内余粮不足，记得及时补充哦' },
    { value: '3', msg: '粮桶内无粮，请及时添加' },
  ],
  dryer_days: { value: 0, msg: DESICCANT_ALERT },
  motor_status: { value: '2', msg: '粮桶卡粮，请手动清理喂食器' },
  food_sensor: { value: '2', msg: '出粮通道宠粮堆积，请及时清理' },
  plate_status: [
    { value: '3', msg: '称重碗被取出，记得及时放回称重碗哦' },
    { value: '2', msg: '称重碗异常，请检查称重碗' },
    { value: '5', msg: '称重碗异常，请检查称重碗' },
  ],
  plate_food_weight: { min: -50, max: -10, msg: '称重碗数值也许有误差，请配平一次称重碗' },
  food_out_weight_more: { msg: '今日总出粮已到达自助餐出粮上限' },
};

/** Alerts that the user can dismiss for the rest of the day, by their kind. */
const dismissable = {
  foodShortFlag: '粮桶内余粮不足，记得及时补充哦',
  balenceNumFlag: '称重碗数值也许有误差，请配平一次称重碗',
} as const;
export type AlertKind = keyof typeof dismissable;

export const alertKindOf = (message: string): AlertKind | undefined =>
  (Object.keys(dismissable) as AlertKind[]).find((kind) => dismissable[kind] === message);

const DEFAULT_DAY_MAXIMUM = 500;

/** What is the matter with the feeder, in the order in which it is listed. */
export function alertsOf({ device, device_member, config, aggs, messageCancelList }: State): string[] {
  if (!device || !device_member) return [];
  const { data } = device;
  if (!data._isAlive) return ['设备离线，请检查网络'];
  // An empty store must show, also where the settings have not come.
  const configured = config?.data.device_alert_config as AlertTable | undefined;
  const table = configured && Object.keys(configured).length ? configured : builtIn;
  const { auth, dryer_days, feed_config } = device_member.data;

  const isAt = (alert: Alert | undefined, value: string) => (alert?.value === value ? alert : undefined);
  const bowl = table.plate_food_weight;
  const fallen = aggs?.foodWeight ?? 0;
  const dayMaximum = feed_config.buffetMode?.data?.maxWeight || DEFAULT_DAY_MAXIMUM;
  return [
    table.remain_food_status?.find(({ value }) => value === data.remain_food_status),
    auth === '1' && dryer_days <= Number(table.dryer_days?.value) && table.dryer_days,
    isAt(table.motor_status, data.motor_status),
    isAt(table.food_sensor, data.food_sensor),
    table.plate_status?.find(({ value }) => value === data.plate_status),
    bowl && bowl.min <= data.plate_food_weight && data.plate_food_weight <= bowl.max && bowl,
    data.auto_feed_type === 'buffet' && fallen > 0 && fallen >= dayMaximum && table.food_out_weight_more,
  ].flatMap((alert) => {
    const kind = alert && alertKindOf(alert.msg);
    return alert && (!kind || messageCancelList[kind]) ? [alert.msg] : [];
  });
}
