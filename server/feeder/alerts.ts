/*
 * Decides which warnings hold for a feeder and writes a warning to the members it concerns. The
 * two halves are separate: alertsOf returns the standing texts as a new list, and warn writes
 * messages for one text. The caller has to keep the list and pass it in as before, because an
 * offline feeder's alerts are carried over from it.
 */
import { type FeederStatus } from '#/records';

import { type Device, deviceMembers, type Member, members, messages } from '../records';
import { dryerDays, membersOf } from './memberships';
import { type Feeder, gramsToday, MINUTE, statusOf } from './model';

/**
 * These texts also serve as identity: alertsOf filters by them, and warn picks the receivers by
 * comparing with DRYER.
 */
const OFFLINE = '设备离线，请检查网络';
const DRYER = '干燥剂用尽，请及时更换';

/**
 * The rows are tested independently, so several can hold at once, and their order is the order of
 * the result. Both ends of the plate's range count: -10 and -50 raise the alert, -9 and -51 do
 * not.
 */
const ALERTS: readonly [(status: FeederStatus, feeder: Feeder) => boolean, string][] = [
  [(status) => status.remainFoodStatus === 2, '粮桶内余粮不足，记得及时补充哦'],
  [(status) => status.remainFoodStatus === 3, '粮桶内无粮，请及时添加'],
  [(status) => status.motorStatus === 2, '粮桶卡粮，请手动清理喂食器'],
  [(status) => status.foodSensor === 2, '出粮通道宠粮堆积，请及时清理'],
  [(status) => status.plateStatus === 3, '称重碗被取出，记得及时放回称重碗哦'],
  [(status) => status.plateStatus === 2, '称重碗异常，请检查称重碗'],
  [
    ({ plateFoodWeight }) => plateFoodWeight >= -50 && plateFoodWeight <= -10,
    '称重碗数值也许有误差，请配平一次称重碗',
  ],
  [
    (_, feeder) =>
      feeder.settings.mode === 'buffet' &&
      gramsToday(feeder) >= feeder.settings.config.buffetMode.data.maxWeight,
    '今日总出粮已到达自助餐出粮上限',
  ],
];

/** The alerts that stand, of those that stood. An offline feeder tells nothing new; that it is offline shows after a minute. */
export function alertsOf(device: Device, feeder: Feeder, now: number, before: readonly string[]): string[] {
  // A device without an owner has no alerts, not even those that stood before.
  const owner = deviceMembers.get(device.data.device_member_uuid);
  if (!owner) return [];
  const status = statusOf(feeder);
  // Both texts are taken out of the former list because the lines below judge them anew; left in,
  // they would appear twice.
  const told =
    feeder.offlineSince === null
      ? ALERTS.flatMap(([holds, text]) => (holds(status, feeder) ? [text] : []))
      : before.filter((text) => text !== DRYER && text !== OFFLINE);
  if (feeder.offlineSince !== null && now - feeder.offlineSince >= MINUTE) told.push(OFFLINE);
  // The desiccant is judged even while the feeder is offline, and zero days left already counts as
  // used up.
  return dryerDays(owner) <= 0 ? [...told, DRYER] : told;
}

/** Writes a message about the device to each member; the desiccant is the owner's business alone. */
export function warn(device: Device, summary: string): void {
  const owner = members.get(deviceMembers.get(device.data.device_member_uuid)?.data.member_uuid);
  const receivers: Member[] = summary === DRYER ? (owner ? [owner] : []) : membersOf(device);
  for (const member of receivers) {
    messages.create({
      type: '3',
      member_uuid: member.uuid,
      name: device.data.name,
      summary,
      description: '',
      image: '',
      is_read: false,
      device_uuid: device.uuid,
    });
  }
}
