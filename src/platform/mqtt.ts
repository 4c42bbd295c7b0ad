import { absent } from './absent';
import { type MqttApi } from './types';

/** This build carries no MQTT client. */
export const mqtt: MqttApi = { connect: absent('可用的 MQTT 服务') };
