export interface LiveFunctions {
  'mqtt.set_operate_device_camera': unknown;
}
