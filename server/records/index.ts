import { type Collection, type Row, Store } from './store';
import type * as Kept from './types';

/**
 * The server's records. Collections work in memory until `store.open(folder)` ties them to a disk.
 *
 *   const owner = deviceMembers.find(({ data }) => data.device_uuid === device.uuid && data.auth === '1');
 *   devices.update(device, { data: { name }, hidden: { paused_day: '' } });   // merges, and is on disk at once
 *   store.transaction(() => { … });                                           // all of it or nothing
 */
export const store = new Store();

type CollectionOf<Kind> =
  Kind extends Row<infer Data extends object, infer Hidden extends object> ? Collection<Data, Hidden> : never;

export const installations: CollectionOf<Kept.Installation> = store.collection('installation');
export const siteusers: CollectionOf<Kept.Siteuser> = store.collection('siteuser');
export const members: CollectionOf<Kept.Member> = store.collection('member');
export const appusers: CollectionOf<Kept.Appuser> = store.collection('appuser');
export const devices: CollectionOf<Kept.Device> = store.collection('device');
export const deviceMembers: CollectionOf<Kept.DeviceMember> = store.collection('device_member');
export const deviceModels: CollectionOf<Kept.DeviceModel> = store.collection('device_model');
export const versions: CollectionOf<Kept.Version> = store.collection('version');
export const foodReports: CollectionOf<Kept.FoodReport> = store.collection('food_report');
export const eatings: CollectionOf<Kept.Eating> = store.collection('eating');
export const pets: CollectionOf<Kept.Pet> = store.collection('pet');
export const messages: CollectionOf<Kept.Message> = store.collection('message');
export const storedFiles: CollectionOf<Kept.StoredFile> = store.collection('stored_file');

export type * from './types';
export { type Row } from './store';
export { chinaDay, chinaTime, DAY, momentOf } from '#/records';
export { type ListArguments, listAnswer } from './list';
export { face } from './faces';
export { FolderInUse } from './lock';
