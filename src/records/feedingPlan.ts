import { chinaDay, chinaTime, DAY, momentOf, weekdayOf } from './chinaTime';
import { type Device, type DeviceMember, isPausedToday } from './device';
import { type FeedConfig, isOn, type PauseWindow } from './feedConfig';

/** What decides when a feeder feeds by itself. */
export interface FeedingPlan {
  config: FeedConfig;
  /** The China day on which automatic feeding rests; empty for none. */
  pausedDay: string;
}

/** As the records tell it. */
export const feedingPlanOf = (device: Device, { data }: DeviceMember): FeedingPlan => ({
  config: data.feed_config,
  pausedDay: isPausedToday(device) ? chinaDay() : '',
});

function isWithin({ startTime, endTime, week }: PauseWindow, at: number): boolean {
  const time = chinaTime(at).slice(11, 16);
  const isOnDay = (moment: number) => week.includes(weekdayOf(chinaDay(moment)));
  if (startTime <= endTime) return isOnDay(at) && time >= startTime && time < endTime;
  return (isOnDay(at) && time >= startTime) || (isOnDay(at - DAY) && time < endTime);
}

/** Whether automatic feeding rests at this moment. */
export function isResting({ config, pausedDay }: FeedingPlan, at: number): boolean {
  const { isOpen, data: windows } = config.catFoodMode;
  return pausedDay === chinaDay(at) || (isOn(isOpen) && windows.some((window) => isWithin(window, at)));
}

/** The grams that the timed plan lets fall in the minute of this moment. */
export function timedPortions(plan: FeedingPlan, at: number): number[] {
  const time = chinaTime(at).slice(11, 16);
  const entries = plan.config.timerMode.data.filter((entry) => entry.time === time && isOn(entry.isOpen));
  if (!entries.length || isResting(plan, at)) return [];
  const weekday = weekdayOf(chinaDay(at));
  return entries.filter(({ week }) => week.includes(weekday)).map(({ weight }) => weight);
}

/** When the timed plan feeds next, within a week. */
export function nextTimedFeeding(plan: FeedingPlan, after: number): number | null {
  const times = plan.config.timerMode.data.map(({ time }) => time).sort();
  for (let days = 0; days <= 7; days++) {
    const day = chinaDay(after + days * DAY);
    const moments = times.map((time) => momentOf(`${day}T${time}:00.000`));
    const next = moments.find((at) => at > after && timedPortions(plan, at).length);
    if (next) return next;
  }
  return null;
}
