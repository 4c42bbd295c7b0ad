import { type FeedConfig, type FeedingMode } from '../feedConfig';
import { type Call } from './call';

export interface FeedingFunctions {
  /** 1 lets automatic feeding rest until midnight, 2 brings it back. */
  'device.switch_catfood_mode': Call<{ mode: 1 | 2; device_uuid: string }>;
  'device.update_auto_feed': Call<{ mode: Exclude<FeedingMode, 'unset'>; device_uuid: string }>;
  /** Feeds so many grams at once. */
  'mqtt.send_app_feed': Call<{ weight: number; device_member_uuid: string }>;
  'mqtt.send_feed_config': Call<{ data: FeedConfig; device_member_uuid: string }>;
}
