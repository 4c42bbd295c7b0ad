import { compareVersions, type Device, type Firmware, type Returns } from '#/records';

export type Part = 'main' | 'mcu';
type Newest = Partial<Returns<'version.get_muc_main_last'>>;

/** What runs in the two parts of a device; a device that has never told has none. */
const running = ({ data }: Device) => {
  const [main, mcu] = (data.version ?? '').split('|');
  return { main, mcu };
};

/** Whatever is not for the main part alone is for the MCU. */
export const partOf = ({ data }: Firmware): Part => (data.ota_type === 'main' ? 'main' : 'mcu');

/** Whether the device runs this program, or a newer one. */
export function runs(device: Device, firmware: Firmware): boolean {
  const code = running(device)[partOf(firmware)];
  return Boolean(code) && compareVersions(code!, firmware.data.code) >= 0;
}

const forPart = (ota_type: Part, firmware: Firmware | undefined) =>
  firmware && { ...firmware, data: { ...firmware.data, ota_type } };

/** The newest program of each part, whatever kind it calls itself. */
export const newestPrograms = ({ mainVersion, mcuVersion }: Newest) => ({
  main: forPart('main', mainVersion),
  mcu: forPart('mcu', mcuVersion),
});

/** The program that the device should take next; none when both parts have the newest, or nobody knows that of the main part. */
export function offeredFirmware(device: Device, newest: Newest): Firmware | undefined {
  const { main, mcu } = newestPrograms(newest);
  if (!main) return undefined;
  const inOrder = newest.firstUpdateType === '2' ? [main, mcu] : [mcu, main];
  return inOrder.find((firmware) => firmware && running(device)[partOf(firmware)] && !runs(device, firmware));
}
