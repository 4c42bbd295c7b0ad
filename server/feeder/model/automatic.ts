/** What a feeder gives by itself: its plan, its buffet, and when both rest. */
import { chinaDay, isResting, nextTimedFeeding, timedPortions } from '#/records';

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

/** It must not pile up what it can't weigh, nor more than the day's maximum. */
function buffetPortions(feeder: Feeder, at: number): number[] {
  const { autoOutWeight, minWeight, maxWeight, securityBypass } = feeder.settings.config.buffetMode.data;
  const isEmpty = feeder.bowl === 'in' && scaleOf(feeder) <= minWeight;
  const isOverdue = securityBypass && at - feeder.fallen.buffetAt >= BYPASS_AFTER;
  const grams = Math.min(autoOutWeight, maxWeight - gramsToday(feeder));
  const mayServe = canDispense(feeder) && grams > 0 && !isResting(feeder.settings, at);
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

export const nextFeeding = (settings: FeedingSettings, after: number): number | null =>
  settings.mode === 'timer' ? nextTimedFeeding(settings, after) : null;
