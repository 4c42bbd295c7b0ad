/** Names under which the synchronous store keeps the app's settings. */
export const MMKV_KEYS_APP = {
  isAgreeAgreement: 'app.isAgreeAgreement',
  enableSaveLog: 'app.enableSaveLog',
  lang: 'app.lang',
  rootUrl: 'app.rootUrl',
  rejectGetLocation: 'app.rejectGetLocation',
  rejectAmapGetLocation: 'app.rejectAmapGetLocation',
  aliyunDeviceID: 'app.aliyunDeviceID',
  isAlbumExplained: 'app.isAlbumExplained',
} as const;

/** Names under which it keeps who this installation is and who is signed in. */
export const MMKV_KEYS_LOGIN = {
  installation: 'login.installation',
  qstoreState: 'login.qstoreState',
} as const;
