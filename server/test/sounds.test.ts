/*
 * Follows the sounds of one device membership from upload to refusal. A recording goes up by a
 * plain form, the address that comes back is handed to audio.create, and audio.list shows what was
 * kept. The tests share a server, an owner and a membership, so clips from earlier tests are still
 * listed in later ones, which therefore find their own by display name.
 */
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import OpusScript from 'opusscript';

import { type AudioClip } from '#/records';

import { cluster, head } from '../feeder/camera/webm';
import { RATE } from '../media/wav';
import { Phone, type Reply } from './phone';
import { type RunningServer, startServer } from './server';

let server: RunningServer;
let owner: Phone;
let uuid: string;
beforeAll(async () => {
  server = await startServer();
  owner = await Phone.signedIn(server.root, '13800000001');
  const { deviceMemberItems } = await owner.run('device_member.main_list', { page: '1' });
  // Takes the first membership on the page; the clips below all hang on its uuid.
  [{ uuid }] = deviceMemberItems as [{ uuid: string }];
});
afterAll(() => server.end());

/** Stores a file as the page does, and returns its address. */
async function upload(bytes: Uint8Array<ArrayBuffer>, name = 'recording.wav'): Promise<string> {
  const form = new FormData();
  form.append('provider', 'minio');
  form.append('file', new Blob([bytes]), name);
  const response = await fetch(`${server.root}/qapi/u/kestrino/minio/upload`, { method: 'POST', body: form });
  return ((await response.json()) as { object: { data: { url: string } } }).object.data.url;
}

const list = async (order_by: string[] = []) =>
  (await owner.run('audio.list', { filters: { is_active: true, data__device_member_uuid: uuid }, order_by }))
    .objects as AudioClip[];
const names = async () => (await list(['data__order__float', '-id'])).map(({ data }) => data.display_name);
/**
 * The form claims the type 'system', yet the first test expects the clip to be stored as
 * 'customer'.
 */
const create = (url: string, display_name = '开饭啦'): Promise<Reply> =>
  owner.run('audio.create', {
    device_member_uuid: uuid,
    formData: { url, display_name, name: 'recording.wav', icon: 'a.webp', bg_color: 'red', type: 'system' },
  });

it('keeps, names, sorts and deletes the clips of a membership', async () => {
  expect(await names()).toEqual(['开罐头', '塑料袋', '铃铛']);
  const bell = await readFile(path.join(__dirname, '../media/sounds/system-bell.wav'));
  const url = await upload(new Uint8Array(bell));
  expect((await create(url)).status).toBe('success');
  // Relies on the unsorted list giving the three clips present from the start before the new one;
  // the gap skips the bell.
  const [can, bag, , own] = await list();
  expect(own!.data).toMatchObject({ type: 'customer', url, duration: 2 });

  await owner.run('audio.update', { id: own!.id, formData: { display_name: ' 小橘吃饭 ' } });
  await owner.run('audio.delete', { id: can!.id });
  // The ids include the clip just deleted and leave out the bell. The deleted one must not come
  // back, and the bell must still follow the two that were ordered.
  await owner.run('audio.bulk_edit_order', { ids: [own!.id, can!.id, bag!.id] });
  expect(await names()).toEqual(['小橘吃饭', '塑料袋', '铃铛']);
});

it.each([
  ['firefox.webm', 1],
  ['webkit.mp4', 0],
])('keeps a recording that does not tell its length, as in %s', async (name, seconds) => {
  const recording = await readFile(path.join(__dirname, 'recordings', name));
  const url = await upload(new Uint8Array(recording), name);
  expect((await create(url, name)).status).toBe('success');
  const clip = (await list()).find(({ data }) => data.display_name === name);
  expect(clip?.data.duration).toBeCloseTo(seconds, 1);
});

it('reads no more of an endless recording than a feeder would say', async () => {
  // RATE * 0.12 zero bytes are RATE * 0.06 samples of 16 bits, so each packet holds 60 ms of
  // silence.
  const packet = Buffer.from(new OpusScript(RATE, 1).encode(Buffer.alloc(RATE * 0.12), RATE * 0.06));
  const frames = Array.from({ length: 500 }, (_, at) => ({ track: 'sound' as const, at, data: packet }));
  // 500 packets of 60 ms make 30 seconds, and ten such clusters 300, of which the clip may count
  // only 30.
  const clusters = Array.from({ length: 10 }, () => cluster(frames, 0));
  const url = await upload(new Uint8Array(Buffer.concat([head(16, 16), ...clusters])), 'endless.webm');
  expect((await create(url, 'endless')).status).toBe('success');
  expect((await list()).find(({ data }) => data.display_name === 'endless')?.data.duration).toBe(30);
});

it('refuses what is no sound, has no name, or belongs to somebody else', async () => {
  const noSound = await upload(new Uint8Array(2000));
  for (const url of [noSound, `${server.root}/cdn/system-bell.wav`, '']) {
    expect((await create(url)).message).toBe('音频上传失败，请重新录制');
  }
  // Both the address and the name are unusable here, and the complaint about the name comes first.
  expect((await create('', '  ')).message).toBe('请输入音效名称');

  const [clip] = await list();
  const family = await Phone.signedIn(server.root, '13800000002');
  for (const [name, args] of [
    ['audio.list', { filters: { data__device_member_uuid: uuid } }],
    ['audio.delete', { id: clip!.id }],
    ['audio.update', { id: clip!.id, formData: { display_name: 'x' } }],
    ['audio.bulk_edit_order', { ids: [clip!.id] }],
  ] as const) {
    expect((await family.run(name, args)).message).toBe('暂无权限');
  }
});
