export interface FeedingFunctions {
  'device.switch_catfood_mode': unknown;
  'device.update_auto_feed': unknown;
  'mqtt.send_app_feed': unknown;
  'mqtt.send_feed_config': unknown;
}
