import { compareVersions } from '#/records';

import { type Device, type Version, versions } from '../records';

type Part = 'main' | 'mcu';

/** Where both parts are behind, this one is updated first; the app knows it as "2". */
const FIRST: Part = 'main';
export const FIRST_UPDATE_TYPE = '2';

export const newestFirmware = (part: Part): Version =>
  versions
    .all(({ data }) => data.ota_type === part)
    .reduce((newest, it) => (it.data.order > newest.data.order ? it : newest));

/** Parts that run an older program than there is. A feeder that has never told its versions has none. */
export function partsBehind({ data }: Device): Part[] {
  const [main, mcu] = data.version.split('|');
  return [['main', main] as const, ['mcu', mcu] as const].flatMap(([part, running]) =>
    running && compareVersions(running, newestFirmware(part).data.code) < 0 ? [part] : [],
  );
}

/** The part that the app offers to update; none when the feeder is up to date. */
export function offeredPart(device: Device): Part | undefined {
  const behind = partsBehind(device);
  return behind.includes(FIRST) ? FIRST : behind[0];
}
