import { type Firmware } from '../version';

export interface FirmwareFunctions {
  'mqtt.send_device_firmware': unknown;
  'version.get_muc_main_last': {
    mainVersion: Firmware;
    mcuVersion: Firmware;
    /** "2" when the main part is updated first. */
    firstUpdateType: string;
  };
  'version.handle_firmware_update': unknown;
  'version.judge_version_tip': {
    object: {
      /** Which parts are behind. */
      main: boolean;
      mcu: boolean;
      /** The newest pair, "V1.10.0|V2.0.1". */
      firmware: string;
      /** Days after which the user may be asked again. */
      keep_time: number;
      main_725: boolean;
      mcu_712: boolean;
    };
  };
}
