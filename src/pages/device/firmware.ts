import { compareVersions, type Device, type Firmware, type Returns } from '#/records';

/** What runs in the two parts of a device; a device that has never told has none. */
const running = ({ data }: Device) => {
  const [main, mcu] = (data.version ?? '').split('|');
  return { main, mcu };
};

/** Whether the device runs this program, or a newer one. */
export function runs(device: Device, { data }: Firmware): boolean {
  const code = running(device)[data.ota_type ?? 'main'];
  return Boolean(code) && compareVersions(code!, data.code) >= 0;
}

/** The program that the device should take next; none when both parts have the newest. */
export function offeredFirmware(
  device: Device,
  { mainVersion, mcuVersion, firstUpdateType }: Partial<Returns<'version.get_muc_main_last'>>,
): Firmware | undefined {
  const inOrder = firstUpdateType === '2' ? [mainVersion, mcuVersion] : [mcuVersion, mainVersion];
  return inOrder.find(
    (newest) => newest && running(device)[newest.data.ota_type ?? 'main'] && !runs(device, newest),
  );
}
