import { type DeviceMember, type DeviceMemberData, type StreamName } from '../device';
import { type Call } from './call';

export interface LiveFunctions {
  /** Takes a photo, and returns its address. */
  'mqtt.send_keyframe_to_cos': Call<
    {
      /** Any random text. */
      event_id: string;
      wait_res: true;
      start_time: string;
      device_member: DeviceMember;
    },
    { url: string }
  >;
  /** Plays a sound by the `name` of its clip. */
  'mqtt.send_media_play': Call<{ audioName: string; device_member_uuid: string }>;
  /** Has the feeder send its picture; with `wait_resp` the reply comes once it does. */
  'mqtt.send_push_cmd': Call<{
    type: '1' | '2' | '3';
    stream: StreamName;
    wait_resp: boolean;
    device_member_uuid: string;
  }>;
  /** "on" covers the camera. */
  'mqtt.set_operate_device_camera': Call<{ switchStatus: 'on' | 'off'; device_member_uuid: string }>;
  'tc_cloud_biz.create_record_task': Call<Recorded>;
  /** A `message` tells that it ended before, or without a film. */
  'tc_cloud_biz.stop_record_task': Call<Recorded & { start: string }>;
  /** Tells the maker how the picture arrives. */
  'device_conn.get_stream_log': Call<{
    res: { status: number; ok: boolean };
    device_member: Pick<DeviceMemberData, 'device_id' | 'nickname' | 'member_uuid'>;
  }>;
}

interface Recorded {
  stream: StreamName;
  device_id: string;
}
