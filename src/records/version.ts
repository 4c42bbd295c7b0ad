import { type ServerRecord } from './record';

/** A release of the app ("APP"), or of what runs in the feeders. */
export type Version = ServerRecord<{
  type: 'APP' | 'OTA';
  /** Such as "1.2.100". */
  code: string;
  /** What is new. */
  summary: string;
  /** Where to get it: for the app the address of a page. */
  file_path: string;
}>;

/** A program for one of the two parts of a feeder. */
export type Firmware = ServerRecord<{
  /** One for both parts is "all". */
  ota_type?: 'main' | 'mcu' | 'all';
  code: string;
  summary: string;
  file_path: string;
  mcu_file_path?: string;
}>;

const numbersOf = (version: string | undefined) => (version?.match(/\d+/g) ?? []).map(Number);

/** Number by number, so that V1.10.0 is newer than V1.9.3: above 0 when the first one is newer, 0 when equal. */
export function compareVersions(one: string | undefined, other: string | undefined): number {
  const [left, right] = [numbersOf(one), numbersOf(other)];
  for (let index = 0; index < Math.max(left.length, right.length); index++) {
    const difference = (left[index] ?? 0) - (right[index] ?? 0);
    if (difference) return difference;
  }
  return 0;
}
