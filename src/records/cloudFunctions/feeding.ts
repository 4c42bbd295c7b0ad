export interface FeedingFunctions {
  'device.update_auto_feed': unknown;
  'mqtt.send_feed_config': unknown;
}
