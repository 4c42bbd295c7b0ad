export interface LiveFunctions {
  /** Takes a photo, and returns its address. */
  'mqtt.send_keyframe_to_cos': { url: string };
  'mqtt.send_media_play': unknown;
  'mqtt.send_push_cmd': unknown;
  'mqtt.set_operate_device_camera': unknown;
  'tc_cloud_biz.create_record_task': unknown;
  'tc_cloud_biz.stop_record_task': unknown;
}
