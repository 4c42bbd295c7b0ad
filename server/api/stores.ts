import { randomBytes, randomInt } from 'node:crypto';
import path from 'node:path';

import { BrokenRequest } from '../base/brokenRequest';
import { keepFile } from '../base/files';
import { newSecret, Vouchers } from '../base/secrets';
import { type StoredFile } from '../records';
import { type FormFile, type FormPart } from './multipart';

/**
 * The object stores that the app uploads to. Each takes exactly the form that was made out for a key, once, with
 * the file as its last part.
 */
export const MAX_FILE_BYTES = 40_000_000;
const HALF_AN_HOUR = 1_800_000;

export type SignedStore = 'cos' | 'aliyun_oss' | 'qiniu';

interface Form {
  id: number;
  store: SignedStore;
  filename: string;
  installationId: string;
  fields: Readonly<Record<string, string>>;
}

/** Forms that wait for their file, by key. */
const forms = new Vouchers<Form>(HALF_AN_HOUR);
/** Files that a store has taken and that the app has yet to confirm, by the id of their form. */
const arrived = new Vouchers<{ file: StoredFile; installationId: string }>(HALF_AN_HOUR);

/** A name of our own: what the file is called never becomes a path. */
function newKey(filename: string): string {
  const extension = /^\.[a-z0-9]{1,8}$/.exec(path.extname(filename).toLowerCase())?.[0] ?? '';
  return `u/${randomBytes(16).toString('hex')}${extension}`;
}

/** Makes out a form with a key and these fields, which only its receiver can know. */
export function makeForm(
  store: SignedStore,
  filename: string,
  installationId: string,
  secrets: readonly string[],
  fixed: Readonly<Record<string, string>> = {},
): { id: number; key: string; fields: Readonly<Record<string, string>> } {
  const id = randomInt(2 ** 47);
  const key = newKey(filename);
  const fields = Object.fromEntries(secrets.map((name) => [name, newSecret()]));
  forms.give({ id, store, filename, installationId, fields: { key, ...fixed, ...fields } }, key);
  return { id, key, fields };
}

/** Takes a form as its store would. */
export function receiveForm(store: SignedStore, parts: readonly FormPart[]): StoredFile {
  const { fields, file } = readParts(parts);
  const key = fields.get('key') ?? '';
  const form = forms.look(key);
  const expected = Object.entries(form?.fields ?? {});
  const isRight =
    expected.length === fields.size && expected.every(([name, value]) => fields.get(name) === value);
  if (!form || form.store !== store || !isRight) throw new BrokenRequest(403, '上传凭证无效');
  forms.take(key);
  const stored = keepFile(key, form.filename, file.type, file.bytes);
  arrived.give({ file: stored, installationId: form.installationId }, String(form.id));
  return stored;
}

/** The road through the server itself: no form is made out, anybody may send. */
export function receiveMinio(parts: readonly FormPart[]): StoredFile {
  const { fields, file } = readParts(parts);
  if (fields.size !== 1 || !/^minio(_public)?$/.test(fields.get('provider') ?? ''))
    throw new BrokenRequest(400, '上传表单有误');
  return keepFile(newKey(file.name), file.name, file.type, file.bytes);
}

/** The file that came with this form, once and to the installation that asked for it. */
export function takeArrived(formId: number, installationId: string): StoredFile | undefined {
  if (arrived.look(String(formId))?.installationId !== installationId) return undefined;
  return arrived.take(String(formId))?.file;
}

function readParts(parts: readonly FormPart[]): { fields: Map<string, string>; file: FormFile } {
  const fields = new Map<string, string>();
  for (const [name, value] of parts) {
    // What follows the file is not looked at.
    if (name === 'file' && typeof value !== 'string') return { fields, file: value };
    if (typeof value !== 'string' || fields.has(name)) break;
    fields.set(name, value);
  }
  throw new BrokenRequest(400, '上传表单有误');
}
