/*
 * Sends one file through each upload flow and checks what the server keeps. Three flows are
 * reduced to the same shape, an address, form fields and a confirm step, so that the same tests
 * run over them; minio, which needs no prepared form, is tested apart. The path is prepare, send,
 * confirm, and then storedFile, which fetches the file back and compares it byte for byte.
 */
import { randomBytes } from 'node:crypto';

import { Phone, type Reply } from './phone';
import { type RunningServer, startServer } from './server';

let server: RunningServer;
let phone: Phone;
beforeAll(async () => {
  server = await startServer();
  phone = await Phone.registered(server.root);
});
afterAll(() => server.end());

/**
 * Random bytes are no real picture, so the image/png expected later cannot have been read from the
 * content.
 */
const content = randomBytes(300_000);
/**
 * Climbs out of its folder and ends in capitals; of all this only the extension may survive, in
 * lower case.
 */
const FILENAME = '../../../头像.PNG';

type Fields = Record<string, string>;
interface Upload {
  url: string;
  fields: Fields;
  /** Answers the stored file, as the app comes to know it. */
  confirm(answer: Reply): Promise<Reply>;
}

/**
 * FormData keeps the order of its entries, so the flag decides whether the file follows the fields
 * or precedes them.
 */
async function send(url: string, fields: Fields, isFileLast = true): Promise<Response> {
  const form = new FormData();
  const file = () => form.append('file', new Blob([content], { type: 'image/png' }), FILENAME);
  if (!isFileLast) file();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  if (isFileLast) file();
  return fetch(url, { method: 'POST', body: form });
}

const roads: Record<string, () => Promise<Upload>> = {
  async cos() {
    const reply = await phone.get('oss/create_upload_config', { provider: 'cos_public', filename: FILENAME });
    const { config, pagestatic } = reply.object as {
      config: { url: string; key: string; post_form: Fields };
      pagestatic: { id: number };
    };
    return {
      url: config.url,
      fields: { ...config.post_form, key: config.key, success_action_status: '200' },
      // Ignores the upload's own answer and asks for the file by the id given out with the form.
      confirm: () => phone.post('oss/after_upload', { pagestatic_id: pagestatic.id }),
    };
  },
  async aliyun() {
    const query = { provider: 'aliyun_oss', filename: FILENAME };
    const reply = await phone.get('aliyun_oss/create_upload_config', query);
    const { url, ...fields } = (reply.object as { config: Fields }).config;
    // Here the answer to the upload already describes the stored file, so there is no second
    // request.
    return { url: url!, fields, confirm: (answer) => Promise.resolve(answer) };
  },
  async qiniu() {
    const reply = await phone.post('pagestatic_admin/create_with_token', {
      filename: FILENAME,
      bucket: 'any',
    });
    const { id, _token: token, key } = reply.object as { id: number; _token: string; key: string };
    return {
      url: `${server.root}/upload/qiniu`,
      fields: { token, key },
      // The upload's answer is passed back to the server as data, together with the id and key
      // from the first step.
      confirm: (data) => phone.post('pagestatic_admin/update_after_upload', { id, key, data }),
    };
  },
};

const storedFile = async (reply: Reply) => {
  const { key, data } = reply.object as { key: string; data: { url: string; size: number } };
  // For the filename above the key must look like u/, 32 hex digits and .png.
  expect(key).toMatch(/^u\/[0-9a-f]{32}\.png$/);
  // Asks for a thumbnail, but the original bytes are expected all the same.
  const response = await fetch(
    `${server.root}/cdn/${key}?imageMogr2/thumbnail/!60x60r|imageView2/1/w/60/h/60`,
  );
  expect(response.headers.get('Content-Type')).toBe('image/png');
  expect(Buffer.from(await response.arrayBuffer()).equals(content)).toBe(true);
  expect(data).toMatchObject({ url: `${server.root}/cdn/${key}`, size: content.length });
};

// Only the functions are read while tests are being collected; prepare runs inside each test,
// because phone is not set until beforeAll.
describe.each(Object.entries(roads))('%s', (_, prepare) => {
  test('a file arrives whole, under a name of the server, and its form serves once', async () => {
    const { url, fields, confirm } = await prepare();
    const response = await send(url, fields);
    expect(response.status).toBe(200);
    await storedFile(await confirm((await response.json()) as Reply));
    expect((await send(url, fields)).status).toBe(403);
  });

  test('a form that is not the one made out for its key is refused', async () => {
    const { url, fields } = await prepare();
    const other = (await prepare()).fields;
    for (const name of Object.keys(fields)) {
      const { [name]: _left, ...rest } = fields;
      expect((await send(url, rest)).status).toBe(403);
      // The added x makes the value wrong even where both forms agree: a status of 200 becomes
      // 200x.
      expect((await send(url, { ...fields, [name]: `${other[name]}x` })).status).toBe(403);
    }
    expect((await send(url, { ...fields, acl: 'public-read' })).status).toBe(403);
    // The fields are all correct here; only the file's place before them is wrong.
    expect((await send(url, fields, false)).status).toBe(403);
    // The untouched form still works after all these refusals, so a refused attempt does not spend
    // it.
    expect((await send(url, fields)).status).toBe(200);
  });
});

test('minio takes the file without a form of its own', async () => {
  const url = `${server.root}/qapi/u/kestrino/minio/upload`;
  await storedFile((await (await send(url, { provider: 'minio' })).json()) as Reply);
  expect((await send(url, { provider: 'cos' })).status).toBe(400);
});

test('what was uploaded by one phone is confirmed to no other', async () => {
  const { object } = await phone.post('pagestatic_admin/create_with_token', { filename: 'a.png' });
  const { id, _token: token, key } = object as { id: number; _token: string; key: string };
  await send(`${server.root}/upload/qiniu`, { token, key });
  // Sends empty data, so the confirmation has to rest on the id, the key and the phone that asks.
  const confirm = (who: Phone) => who.post('pagestatic_admin/update_after_upload', { id, key, data: {} });
  expect(await confirm(await Phone.registered(server.root))).toEqual({
    status: 'error',
    message: '上传凭证已失效',
  });
  // Comes after the refusal on purpose of order: the stranger's attempt must leave the upload
  // confirmable by its own phone.
  expect(await confirm(phone)).toHaveProperty('object.key', key);
});

test('a form that is no form is refused', async () => {
  const headers = { 'Content-Type': 'multipart/form-data; boundary=x' };
  // In turn: nothing at all, a boundary cut short, a part that breaks off after its blank line, a
  // different boundary, and a part without a Content-Disposition header that never ends.
  for (const body of ['', '--x', '--x\r\n\r\n', '--y--', '--x\r\nname="file"\r\n\r\ncut']) {
    expect((await fetch(`${server.root}/upload/qiniu`, { method: 'POST', headers, body })).status).toBe(400);
  }
});

test('pictures answer Range requests', async () => {
  // Both ends of a range count, so 0-7 asks for eight bytes, which is the PNG signature with its
  // letters at bytes 1 to 3.
  const response = await fetch(`${server.root}/cdn/blank.png`, { headers: { Range: 'bytes=0-7' } });
  expect(response.status).toBe(206);
  expect(response.headers.get('Content-Range')).toMatch(/^bytes 0-7\/\d+$/);
  expect(Buffer.from(await response.arrayBuffer()).toString('latin1')).toContain('PNG');
});
