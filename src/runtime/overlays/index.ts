/** What pages and services call. The overlays themselves are drawn by `AppOverlays`, which the root mounts once. */
export * from './requests';
