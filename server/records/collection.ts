import { type Collection, type Row, Store } from './store';

/**
 * The server's records. Collections work in memory until `store.open(folder)` ties them to a disk.
 *
 *   const owner = deviceMembers.find(({ data }) => data.device_uuid === device.uuid && data.auth === '1');
 *   devices.update(device, { data: { name }, hidden: { paused_day: '' } });   // merges, and is on disk at once
 *   store.transaction(() => { … });                                           // all of it or nothing
 *
 * What can be worked out is not kept: joined records, sums, days left, whether something is online. Those fields are
 * added for each answer. Records on disk lack a new field: count up `RECORDS` in base/settings.ts.
 */
export const store = new Store();

type CollectionOf<Kind> =
  Kind extends Row<infer Data extends object, infer Hidden extends object> ? Collection<Data, Hidden> : never;

export const collection = <Kind extends Row>(name: string) => store.collection(name) as CollectionOf<Kind>;

export { type Row } from './store';
