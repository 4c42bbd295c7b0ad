/** The server's records: how they are kept, and a file for each subject in collections/. */
export * from './collections/accounts';
export * from './collections/categories';
export * from './collections/devices';
export * from './collections/feeding';
export * from './collections/files';
export * from './collections/memos';
export * from './collections/messages';
export * from './collections/pets';
export * from './collections/plans';
export * from './collections/sounds';
export * from './collections/support';
export * from './collections/versions';
export * from './collections/videos';
export { type Row, store } from './collection';
export { chinaDay, chinaTime, DAY, momentOf } from '#/records';
export { type ListArguments, listAnswer } from './list';
export { face } from './faces';
export { FolderInUse } from './lock';
