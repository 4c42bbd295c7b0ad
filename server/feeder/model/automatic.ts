/** What a feeder gives by itself: its plan, its buffet, and when both rest. */
import { chinaDay, chinaTime, DAY, isOn, momentOf, type PauseWindow, weekdayOf } from '#/records';

import { type Feeder, type FeedingSettings, HOUR } from './feeder';
import { canDispense, type FeedingType, gramsToday } from './food';
import { scaleOf } from './status';

/** So long without a portion, and the buffet serves one whatever its scale says, if it may. */
const BYPASS_AFTER = 6 * HOUR;

export const isPaused = (settings: FeedingSettings, at: number) => settings.pausedDay === chinaDay(at);

/** Takes new settings over. A buffet counts its hours from when it is chosen. */
export function instruct(feeder: Feeder, settings: FeedingSettings): void {
  if (settings.mode === 'buffet' && feeder.settings.mode !== 'buffet')
    feeder.fallen = { ...feeder.fallen, buffetAt: feeder.clock };
  feeder.settings = settings;
}

function isWithin({ startTime, endTime, week }: PauseWindow, at: number): boolean {
  const time = chinaTime(at).slice(11, 16);
  const isOnDay = (moment: number) => week.includes(weekdayOf(chinaDay(moment)));
  if (startTime <= endTime) return isOnDay(at) && time >= startTime && time < endTime;
  return (isOnDay(at) && time >= startTime) || (isOnDay(at - DAY) && time < endTime);
}

/** Whether automatic feeding rests at this moment. */
function rests(settings: FeedingSettings, at: number): boolean {
  const { isOpen, data: windows } = settings.config.catFoodMode;
  return isPaused(settings, at) || (isOn(isOpen) && windows.some((window) => isWithin(window, at)));
}

/** The grams that the plan lets fall in the minute of this moment. */
function timedPortions(settings: FeedingSettings, at: number): number[] {
  const time = chinaTime(at).slice(11, 16);
  const entries = settings.config.timerMode.data.filter((entry) => entry.time === time && isOn(entry.isOpen));
  if (!entries.length || rests(settings, at)) return [];
  const weekday = weekdayOf(chinaDay(at));
  return entries.filter(({ week }) => week.includes(weekday)).map(({ weight }) => weight);
}

/** It must not pile up what it can't weigh, nor more than the day's maximum. */
function buffetPortions(feeder: Feeder, at: number): number[] {
  const { autoOutWeight, minWeight, maxWeight, securityBypass } = feeder.settings.config.buffetMode.data;
  const isEmpty = feeder.bowl === 'in' && scaleOf(feeder) <= minWeight;
  const isOverdue = securityBypass && at - feeder.fallen.buffetAt >= BYPASS_AFTER;
  const grams = Math.min(autoOutWeight, maxWeight - gramsToday(feeder));
  const mayServe = canDispense(feeder) && grams > 0 && !rests(feeder.settings, at);
  return (isEmpty || isOverdue) && mayServe ? [grams] : [];
}

/** What is due as a minute begins. */
export function duePortions(feeder: Feeder, minute: number): { type: FeedingType; grams: number }[] {
  const { settings } = feeder;
  if (settings.mode === 'timer')
    return timedPortions(settings, minute).map((grams) => ({ type: '3', grams }));
  if (settings.mode === 'buffet')
    return buffetPortions(feeder, minute).map((grams) => ({ type: '4', grams }));
  return [];
}

/** When the plan feeds next, within a week. */
export function nextFeeding(settings: FeedingSettings, after: number): number | null {
  if (settings.mode !== 'timer') return null;
  for (let days = 0; days <= 7; days += 1) {
    const day = chinaDay(after + days * DAY);
    for (const { time } of settings.config.timerMode.data) {
      const at = momentOf(`${day}T${time}:00.000`);
      if (at > after && timedPortions(settings, at).length) return at;
    }
  }
  return null;
}
