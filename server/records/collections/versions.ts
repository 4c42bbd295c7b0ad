/*
 * Keeps `version` records, each of type OTA or APP, under that name in the shared store.
 */
import { collection, type Row } from '../collection';

export type Version = Row<
  {
    type: 'OTA' | 'APP';
    ota_type?: 'main' | 'mcu';
    code: string;
    order: number;
    summary: string;
    file_path: string;
    mcu_file_path?: string;
  },
  { repeat_tip?: boolean }
>;

export const versions = collection<Version>('version');
