/*
 * Answers which firmware is newest and whether a feeder lags behind it, and starts updates. The
 * version functions that only read look releases up; the ones that act go through commanded,
 * settle on a part and a version, and hand both to startUpdate inside touch. In one case the
 * server picks part and version, in the other the caller names them and they must match a stored
 * release.
 */
import { forMembers, type Functions, oneOf, Refusal, text } from '../base/registry';
import { devices, face, versions } from '../records';
import { FIRST_UPDATE_TYPE, newestFirmware, offeredPart, partsBehind } from '../feeder/firmware';
import { touch } from '../feeder/keeper';
import { allow, deviceOfMembership } from '../feeder/memberships';
import { type FirmwareUpdate, startUpdate } from '../feeder/model';
import { commanded } from './commands';

export const firmwareFunctions = {
  'version.get_muc_main_last': forMembers({}, () => ({
    mainVersion: face(newestFirmware('main')),
    mcuVersion: face(newestFirmware('mcu')),
    firstUpdateType: FIRST_UPDATE_TYPE,
  })),

  /** What the live page has to know to offer an update. Who may only watch is offered none. */
  'version.judge_version_tip': forMembers({ device_uuid: text }, ({ device_uuid }, caller) => {
    const { device, membership } = allow(caller, devices.get(device_uuid), 'watch');
    const [main, mcu] = [newestFirmware('main'), newestFirmware('mcu')];
    // With auth '3' the list stays empty, so both flags below come out false, and with them
    // main_725 and mcu_712.
    const behind = membership.data.auth === '3' ? [] : partsBehind(device);
    const isBehind = { main: behind.includes('main'), mcu: behind.includes('mcu') };
    return {
      object: {
        ...isBehind,
        firmware: `${main.data.code}|${mcu.data.code}`,
        keep_time: -7,
        main_725: isBehind.main && main.hidden.repeat_tip === true,
        mcu_712: isBehind.mcu && mcu.hidden.repeat_tip === true,
      },
    };
  }),

  'version.handle_firmware_update': forMembers(
    { device_member_uuid: text },
    ({ device_member_uuid }, caller) => {
      const { device, feeder } = commanded(caller, deviceOfMembership(device_member_uuid));
      // One part is updated for each request, so a feeder that is behind in both needs a second
      // request for the other.
      const part = offeredPart(device);
      if (!part) throw new Refusal('目前是最新版本');
      // The version is looked up here and not taken from the caller, who sends no more than the
      // membership.
      const { code } = newestFirmware(part).data;
      touch(feeder, (it) => startUpdate(it, { part, version: code, toldAs: 'process' }));
    },
  ),

  /** Only programs that the maker has released reach a feeder. */
  'mqtt.send_device_firmware': forMembers(
    { otaPath: text, version: text, updateType: oneOf(1, 2), device_member_uuid: text },
    ({ otaPath, version, updateType, device_member_uuid }, caller) => {
      const { feeder } = commanded(caller, deviceOfMembership(device_member_uuid));
      const part: FirmwareUpdate['part'] = updateType === 1 ? 'mcu' : 'main';
      // Part, code and path must all belong to the same release. The path is compared with the
      // field of its part: updateType 1 means 'mcu' and so mcu_file_path, 2 means 'main' and
      // file_path.
      const release = versions.find(
        ({ data }) =>
          data.ota_type === part &&
          data.code === version &&
          (part === 'mcu' ? data.mcu_file_path : data.file_path) === otaPath,
      );
      if (!release) throw new Refusal('固件版本不存在');
      touch(feeder, (it) => startUpdate(it, { part, version, toldAs: 'percent' }));
    },
  ),
} satisfies Functions;
