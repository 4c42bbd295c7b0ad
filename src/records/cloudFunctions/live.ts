export interface LiveFunctions {
  'mqtt.send_push_cmd': unknown;
  'mqtt.set_operate_device_camera': unknown;
}
