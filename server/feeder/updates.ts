/** Firmware updates, as the app hears of them. */
import { type Device, devices } from '../records';
import { announce, announceChange } from './events';
import { type FeederRow, feederTime } from './feeders';
import { type FirmwareUpdate, progressOf } from './model';

/** Milliseconds in which the shown figure climbs by one: it then moves without a rest between two reports. */
const CLIMB = { loading: 500, ending: 100 };
const FAILED = '升级失败，请重试';

function report(device: Device, { toldAs, part }: FirmwareUpdate, percent: number, climb: number): void {
  if (toldAs === 'process') {
    const data = { process: percent, updateProcessTime: climb };
    return announce(device, { type: 'deviceUpdateProcess', data });
  }
  // First the file is loaded, then it is written.
  const data = { percent, updateType: part === 'main' ? 2 : 1, type: percent < 50 ? 1 : 2 };
  announce(device, { type: 'deviceUpdate', data });
}

/** Where a running update stands; nothing without one, or while the feeder can't say. */
export function tellProgress(row: FeederRow): void {
  const device = devices.get(row.uuid);
  const { update } = row.data;
  if (device && update && row.data.offlineSince === null)
    report(device, update, progressOf(update, feederTime(device)), CLIMB.loading);
}

export function tellUpdateEnd(device: Device, update: FirmwareUpdate, isDone: boolean): void {
  if (isDone) {
    report(device, update, 100, CLIMB.ending);
    announceChange(device);
  } else if (update.toldAs === 'process') {
    const data = { process: 0, updateProcessTime: CLIMB.loading, msg: FAILED };
    announce(device, { type: 'deviceUpdateProcess', data });
  }
}
