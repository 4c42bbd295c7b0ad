/*
 * Handles what members ask of a feeder's feeding: storing a plan, giving a portion at once,
 * choosing the automatic mode and resting it for a day. A handler first resolves the device
 * through instructed or commanded, then either updates the device record or touches the live
 * feeder. Whatever is written to the record is followed by settingsChanged, which therefore has to
 * come after the update.
 */
import { type FeedConfig } from '#/records';

import {
  BadArgument,
  forMembers,
  type Functions,
  type Kind,
  oneOf,
  type SignedIn,
  text,
  whole,
} from '../base/registry';
import { chinaDay, type Device, devices } from '../records';
import { readFeedConfig } from '../feeder/feedConfig';
import { feederTime } from '../feeder/feeders';
import { settingsChanged, touch } from '../feeder/keeper';
import { deviceOfMembership } from '../feeder/memberships';
import { dispense } from '../feeder/model';
import { commanded, instructed } from './commands';

const MOST_GRAMS = 100;

/**
 * Checks and converts in one step, so handlers get a plan that is already parsed. The path of the
 * error is empty because the value is refused as a whole.
 */
export const feedConfig: Kind<FeedConfig> = (value) => {
  const config = readFeedConfig(value);
  if (!config) throw new BadArgument([], '喂食计划格式错误');
  return config;
};

/** One plan for each device, whoever of its members wrote it last. */
export function storeFeedConfig(caller: SignedIn, named: Device | undefined, config: FeedConfig): void {
  // The named device may be undefined here; the update below works on what instructed gives back.
  const device = instructed(caller, named);
  devices.update(device, { hidden: { feed_config: config } });
  settingsChanged(device);
}

export const feedingFunctions = {
  'mqtt.send_feed_config': forMembers(
    { data: feedConfig, device_member_uuid: text },
    ({ data, device_member_uuid }, caller) =>
      storeFeedConfig(caller, deviceOfMembership(device_member_uuid), data),
  ),

  /** An empty store or a jam is no refusal: the feeder tells of it. */
  'mqtt.send_app_feed': forMembers(
    { weight: whole(1, MOST_GRAMS), device_member_uuid: text },
    ({ weight, device_member_uuid }, caller) => {
      const { feeder } = commanded(caller, deviceOfMembership(device_member_uuid));
      touch(feeder, (it) => dispense(it, '2', weight));
    },
  ),

  'device.update_auto_feed': forMembers(
    { mode: oneOf('timer', 'buffet', 'manual'), device_uuid: text },
    ({ mode, device_uuid }, caller) => {
      const device = instructed(caller, devices.get(device_uuid));
      // Choosing the mode that is already set ends here, without a write or a settingsChanged.
      if (device.data.auto_feed_type === mode) return;
      devices.update(device, { data: { auto_feed_type: mode } });
      settingsChanged(device);
    },
  ),

  /** 1 lets automatic feeding rest until midnight, 2 brings it back. */
  'device.switch_catfood_mode': forMembers(
    { mode: oneOf(1, 2), device_uuid: text },
    ({ mode, device_uuid }, caller) => {
      const device = instructed(caller, devices.get(device_uuid));
      // The pause is kept as a day and not as a flag, so it needs no job to end it. Mode 1 stores
      // the day it is by feederTime, and mode 2 overwrites it.
      devices.update(device, { hidden: { paused_day: mode === 1 ? chinaDay(feederTime(device)) : '' } });
      settingsChanged(device);
    },
  ),
} satisfies Functions;
