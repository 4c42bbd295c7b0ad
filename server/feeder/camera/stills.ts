import { randomBytes } from 'node:crypto';

import sharp from 'sharp';

import { dropFile, keepFile } from '../../base/files';
import { type Device, devices } from '../../records';
import { pictureAt } from './view';

/** Pictures that only stand for the last moment of a stream; the next one takes their place. */
const PASSING = 'u/passing-';

/** The middle of a wide picture: what pages show of it. */
export const middleOf = (picture: Buffer) =>
  sharp(picture).resize({ width: 960, height: 720, fit: 'cover', kernel: 'cubic' });

async function keep(device: Device, picture: Buffer, prefix: string): Promise<string> {
  const bytes = await middleOf(picture).jpeg({ quality: 85 }).toBuffer();
  const key = `${prefix}${randomBytes(16).toString('hex')}.jpg`;
  keepFile(key, `${device.data.device_id}.jpg`, 'image/jpeg', bytes);
  const { poster } = device.data;
  if (poster.startsWith(PASSING)) dropFile(poster);
  devices.update(device, { data: { poster: key } });
  return key;
}

/** Takes a photo for a member, and returns its key. */
export const takePhoto = async (device: Device): Promise<string> =>
  keep(device, await pictureAt(device, Date.now(), device.data.current_stream), 'u/');

/** Looks once, so that there is something to see before anybody has opened the live picture. */
export async function keepFirstPicture(device: Device): Promise<void> {
  await keep(device, await pictureAt(device, Date.now(), device.data.current_stream), PASSING);
}

export const keepLastPicture = (device: Device, picture: Buffer) => keep(device, picture, PASSING);
