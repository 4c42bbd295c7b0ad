/** What the server keeps and pages read. Server and app share these types; the small functions here are pure. */
export * from './audioClip';
export * from './category';
export * from './chinaTime';
export * from './cloudFunctions';
export * from './config';
export * from './device';
export * from './eating';
export * from './feedConfig';
export * from './member';
export * from './memo';
export * from './message';
export * from './order';
export * from './partner';
export * from './pet';
export * from './record';
export * from './version';
export * from './video';
