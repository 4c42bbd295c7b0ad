import { type Firmware } from '../version';
import { type Call, type None } from './call';

export interface FirmwareFunctions {
  /** Has the feeder load this program into its MCU. */
  'mqtt.send_device_firmware': Call<{
    mode: 'prod';
    type: 1;
    /** The firmware's `mcu_file_path`, and its `code`. */
    otaPath: string;
    version: string;
    updateType: 1;
    device_member_uuid: string;
  }>;
  'version.get_muc_main_last': Call<
    None,
    {
      mainVersion: Firmware;
      mcuVersion: Firmware;
      /** "2" when the main part is updated first. */
      firstUpdateType: string;
    }
  >;
  /** Updates the part whose turn it is. */
  'version.handle_firmware_update': Call<{ app: true; device_member_uuid: string }>;
  'version.judge_version_tip': Call<
    { device_uuid: string },
    {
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
    }
  >;
}
