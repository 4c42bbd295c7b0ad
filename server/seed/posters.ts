/*
 * Sets the poster picture on the demo feeders' records, which must exist by then, as an id without
 * a device is skipped.
 */
import { devices } from '../records';

/** What the feeders' cameras saw last. */
const lastPictures = {
  KSO01A0001: 'camera-living.webp',
  KSO01A0002: 'camera-study.webp',
  KSO01A0003: 'camera-grandma.webp',
};

export function seedPosters(): void {
  for (const [deviceId, poster] of Object.entries(lastPictures)) {
    const device = devices.find(({ data }) => data.device_id === deviceId);
    if (device) devices.update(device, { data: { poster } });
  }
}
