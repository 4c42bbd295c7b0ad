/*
 * Follows a feeder's live picture, its recordings and its sound through a running server, as
 * signed-in phones see them. A phone asks the feeder to push, and the picture can then be fetched
 * at the address in each phone's own list, which carries a key. The tests share the server and two
 * of the phones, so a feeder stays as the test before left it. Changes that may come later than a
 * reply are polled for with until.
 */
import WebSocket from 'ws';

import { Phone } from './phone';
import { type RunningServer, startServer } from './server';

const FEEDER = 'KSO01A0001';
interface Listed {
  data: { device_id: string; push_url_1080: string; poster: string };
  current_device_member: { uuid: string };
}

let server: RunningServer;
let owner: Phone;
let family: Phone;
beforeAll(async () => {
  server = await startServer();
  [owner, family] = [
    await Phone.signedIn(server.root, '13800000001'),
    await Phone.signedIn(server.root, '13800000002'),
  ];
});
afterAll(() => server.end());

/**
 * Reads the list anew on each call, so a changed poster shows up. The address in it depends on the
 * phone that asks.
 */
async function feederOf(phone: Phone, id = FEEDER): Promise<Listed> {
  const { deviceItems } = await phone.run('device_member.main_list', { page: '1' });
  return (deviceItems as Listed[]).find(({ data }) => data.device_id === id)!;
}
async function push(stream = '720p') {
  const device_member_uuid = (await feederOf(owner)).current_device_member.uuid;
  return owner.run('mqtt.send_push_cmd', { stream, wait_resp: true, device_member_uuid });
}
/**
 * HEAD brings the status alone, where a GET on a live picture would go on sending.
 */
const statusOf = async (url: string) => (await fetch(url, { method: 'HEAD' })).status;
const bench = async (call: string) =>
  (await (await fetch(`${server.root}/bench/${call}`)).json()) as { deviceId: string; heard: object }[];

/**
 * Sets no limit of its own: if the condition never comes true, the test runner's timeout ends the
 * test.
 */
async function until(holds: () => Promise<boolean>): Promise<void> {
  while (!(await holds())) await new Promise((resolve) => setTimeout(resolve, 100));
}

/** Watches until so many bytes have come, or the picture ends. */
async function watch(url: string, bytes = Infinity): Promise<Buffer> {
  const response = await fetch(url);
  const reader = response.body!.getReader();
  let seen = Buffer.alloc(0);
  // Without a limit the loop ends only when the server closes the picture. With one, the rest is
  // cancelled, and the result may be longer than asked for, since pieces are added whole.
  while (seen.length < bytes) {
    const piece = await reader.read();
    if (piece.done) return seen;
    seen = Buffer.concat([seen, piece.value]);
  }
  await reader.cancel();
  return seen;
}

test('a live picture is there when asked for, for those who hold a key, until the camera is covered', async () => {
  const { data, current_device_member } = await feederOf(owner);
  const url = data.push_url_1080;
  // The key is good but nothing is being pushed yet, hence 404; a wrong key gets 403 further down.
  expect(await statusOf(url)).toBe(404);
  expect(await push()).toEqual({ status: 'success' });
  expect(await statusOf(url)).toBe(200);
  // One push serves both phones, each with the address from its own list.
  expect(await statusOf((await feederOf(family)).data.push_url_1080)).toBe(200);
  // Replaces everything from the first equals sign on, so the path stays right and only the key is
  // wrong.
  expect(await statusOf(url.replace(/=.*/, '=guessed'))).toBe(403);
  // This key is a real one, but belongs to another feeder and so does not open this picture.
  const foreign = (await feederOf(family, 'KSO01A0003')).data.push_url_1080;
  expect(await statusOf(url.replace(/=.*/, foreign.slice(foreign.indexOf('='))))).toBe(403);

  // A head, and pictures of some kilobytes.
  expect((await watch(url, 30_000)).toString('latin1')).toMatch(/webm[^]*V_VP8[^]*A_OPUS[^]{20000}/);

  // Begun before the camera is covered and awaited afterwards, so the test goes on only if the
  // server ends the picture by itself.
  const toTheEnd = watch(url);
  const set = (switchStatus: string) =>
    owner.run('mqtt.set_operate_device_camera', {
      switchStatus,
      device_member_uuid: current_device_member.uuid,
    });
  await set('on');
  await toTheEnd;
  expect(await statusOf(url)).toBe(404);
  expect(await push()).toEqual({ status: 'error', message: '隐私模式已开启' });
  await until(async () => (await feederOf(owner)).data.poster.endsWith('.jpg'));
  await set('off');
  // Uncovering the camera is enough to bring the picture back; nobody asks for a push again.
  await until(async () => (await statusOf(url)) === 200);
});

test('a live picture ends when its viewer signs out on that phone', async () => {
  // Signs the owner's account in on a second phone. Its logout has to end this phone's picture and
  // key, while the key of the first phone stays good.
  const phone = await Phone.signedIn(server.root, '13800000001');
  const url = (await feederOf(phone)).data.push_url_1080;
  await push();
  const toTheEnd = watch(url);
  await phone.post('zolapp/logout');
  await toTheEnd;
  expect([await statusOf(url), await statusOf((await feederOf(owner)).data.push_url_1080)]).toEqual([
    403, 200,
  ]);
});

test('a photo and a recording can be looked at afterwards', async () => {
  const { data, current_device_member } = await feederOf(owner);
  await push('1080p');
  const photo = await owner.run('mqtt.send_keyframe_to_cos', {
    device_member: { uuid: current_device_member.uuid },
  });
  expect((await fetch(photo.url as string)).headers.get('content-type')).toBe('image/jpeg');

  const task = { device_id: FEEDER, stream: data.push_url_1080 };
  expect(await owner.run('tc_cloud_biz.create_record_task', task)).toEqual({ status: 'success' });
  // Records for about four seconds, which leaves room for a late start before the two that are
  // required below.
  await new Promise((resolve) => setTimeout(resolve, 4000));
  expect(await owner.run('tc_cloud_biz.stop_record_task', task)).toEqual({ status: 'success' });
  const { uploads } = await owner.run('video.get_user_camera_video');
  const recorded = (uploads as { data: { duration: number; poster: string } }[])[0]!.data;
  expect(recorded.duration).toBeGreaterThanOrEqual(2);
  expect(await statusOf(`${server.root}/cdn/${recorded.poster}`)).toBe(200);
  // The task is over by now, so stopping it again is answered with a message that it had ended
  // earlier.
  const { message } = await owner.run('tc_cloud_biz.stop_record_task', task);
  expect(message).toBe('录制先前已结束，已保存的部分可在录像下载页面查看');
});

test('what somebody says is heard beside the feeder, if the app is open', async () => {
  const id = 'KSO01A0003';
  const device_member_uuid = (await feederOf(family, id)).current_device_member.uuid;
  const heard = async () => (await bench('feeders')).find(({ deviceId }) => deviceId === id)!.heard;
  const socket = new WebSocket(`${server.root.replace('http', 'ws')}/audio-service/ws?deviceId=${id}`);
  await new Promise((resolve) => socket.once('open', resolve));
  const voice = async () => (await fetch(`${server.root}/bench/feeders/${id}/voice.wav`)).arrayBuffer();
  const say = () => {
    // Two text messages frame the speech, with ten binary pieces of 4096 bytes between them,
    // 40,960 bytes in all.
    socket.send('start_send');
    for (let piece = 0; piece < 10; piece += 1) socket.send(new Uint8Array(4096));
    socket.send('stop_send');
  };
  say();
  // Something that must not happen cannot be waited for, so the speech gets time to arrive before
  // the check that it did not.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(await heard()).toBeNull();

  // The app's socket is the one thing that has changed since the first try, and the same speech
  // now comes through.
  const app = await family.listen();
  say();
  await until(async () => Boolean(await heard()));
  expect(await heard()).toMatchObject({ what: '语音' });
  // A WAV header takes 44 bytes; after it comes as much sound as was sent.
  expect((await voice()).byteLength).toBe(44 + 40_960);

  const play = (audioName: string) => family.run('mqtt.send_media_play', { audioName, device_member_uuid });
  expect(await play('su_liao_dai.pcm')).toEqual({ status: 'success' });
  // The sound played last has taken the place of the speech.
  expect(await heard()).toMatchObject({ url: '/cdn/system-bag.wav' });
  expect(await play('trumpet.pcm')).toEqual({ status: 'error', message: '设备没有该音效' });
  socket.close();
  app.socket.close();
});
