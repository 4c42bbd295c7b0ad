import { type Feeder, type FirmwareUpdate, SECOND } from './feeder';

/** The new program is loaded and written, then the feeder restarts with it. */
const LOADING = 45 * SECOND;
const RESTART = 6 * SECOND;
const LOADED = 90;
const FAILS_AT = 60;

/** How far an update has come at a moment, in percent; the rest comes at the restart's end. */
export const progressOf = (update: FirmwareUpdate, clock: number) =>
  Math.min(LOADED, Math.max(0, Math.floor(((clock - update.since) / LOADING) * LOADED)));

const isRestarting = ({ update, clock }: Feeder) => update !== null && clock >= update.since + LOADING;

export const isOnline = (feeder: Feeder) =>
  feeder.hasPower && feeder.network !== null && feeder.isConnected && !isRestarting(feeder);

export function startUpdate(feeder: Feeder, update: Omit<FirmwareUpdate, 'since'>): void {
  feeder.update = { ...update, since: feeder.clock };
}

/** Ends an update whose time has come. */
export function proceed(feeder: Feeder): void {
  const { update, clock } = feeder;
  if (!update) return;
  if (!feeder.hasPower) {
    feeder.update = null;
  } else if (feeder.failsUpdate && progressOf(update, clock) >= FAILS_AT) {
    feeder.update = null;
    feeder.failsUpdate = false;
  } else if (clock >= update.since + LOADING + RESTART) {
    const [main = '', mcu = ''] = feeder.version.split('|');
    feeder.version = update.part === 'main' ? `${update.version}|${mcu}` : `${main}|${update.version}`;
    feeder.update = null;
  }
}
