/**
 * Every build-time setting in one place. The defaults fit the local server; an environment variable of the
 * same name with EXPO_PUBLIC_ in front overrides one. The bundler replaces each `process.env.EXPO_PUBLIC_…`
 * literally, so none may be read through a computed name.
 *
 * The local server reads this file too: the two must agree.
 */
const text = (value: string | undefined, fallback: string) => value ?? fallback;
const number = (value: string | undefined, fallback: number) => (value ? Number(value) : fallback);

export const settings = {
  /** Server of the app; empty means the place that the app was loaded from. */
  rootUrl: text(process.env.EXPO_PUBLIC_ROOT_URL, ''),
  /** Admin host: beacons and MinIO uploads; empty means the root URL. */
  apiUrl: text(process.env.EXPO_PUBLIC_API_URL, ''),
  /** Image CDN, ending in "/"; empty means /cdn/ below the root URL. */
  cdnUrl: text(process.env.EXPO_PUBLIC_CDN_URL, ''),
  /** Upload endpoint of Qiniu; empty means the local server's. */
  qiniuUploadUrl: text(process.env.EXPO_PUBLIC_QINIU_UPLOAD_URL, ''),
  qiniuBucket: text(process.env.EXPO_PUBLIC_QINIU_BUCKET, 'kestrino'),
  /** First part of the passphrase of enciphered request bodies: 32 characters, the same on the server. */
  bodyKey: text(process.env.EXPO_PUBLIC_BODY_KEY, 'kestrino-local-development-key-1'),
  companyId: number(process.env.EXPO_PUBLIC_COMPANY_ID, 2001),
  platformCompanyId: number(process.env.EXPO_PUBLIC_PLATFORM_COMPANY_ID, 1),
  companyNickname: text(process.env.EXPO_PUBLIC_COMPANY_NICKNAME, 'kestrino'),
  companyName: text(process.env.EXPO_PUBLIC_COMPANY_NAME, 'Kestrino'),
  companyDomain: text(process.env.EXPO_PUBLIC_COMPANY_DOMAIN, 'kestrino.local'),
  pageId: number(process.env.EXPO_PUBLIC_PAGE_ID, 3001),
  pagetemplateId: number(process.env.EXPO_PUBLIC_PAGETEMPLATE_ID, 4001),
  datasetId: number(process.env.EXPO_PUBLIC_DATASET_ID, 5001),
  releaseId: number(process.env.EXPO_PUBLIC_RELEASE_ID, 100),
  releaseVersion: text(process.env.EXPO_PUBLIC_RELEASE_VERSION, '1.2.100'),
  icp: text(process.env.EXPO_PUBLIC_ICP, ''),
  wechatAppId: text(process.env.EXPO_PUBLIC_WECHAT_APP_ID, 'wx-local'),
  wechatUniversalLink: text(process.env.EXPO_PUBLIC_WECHAT_UNIVERSAL_LINK, 'https://kestrino.local/app/'),
  adAppId: text(process.env.EXPO_PUBLIC_AD_APP_ID, ''),
  adRewardVideoId: text(process.env.EXPO_PUBLIC_AD_REWARD_VIDEO_ID, ''),
  adSplashId: text(process.env.EXPO_PUBLIC_AD_SPLASH_ID, ''),
  /** Addresses of the terms of service and of the privacy policy; empty means the server's own pages. */
  serviceTermUrl: text(process.env.EXPO_PUBLIC_SERVICE_TERM_URL, ''),
  privacyTermUrl: text(process.env.EXPO_PUBLIC_PRIVACY_TERM_URL, ''),
  /** What the screen for pages with camera and microphone shows by itself; empty means the server's test page. */
  mediaTestUrl: text(process.env.EXPO_PUBLIC_MEDIA_TEST_URL, ''),
  /** Whether web pages ask for camera, microphone and files as they open. */
  useHomePermissions: process.env.EXPO_PUBLIC_USE_HOME_PERMISSIONS === 'true',
  /** Consent text of the first start: HTML, plain text, or empty for the built-in one. */
  termContent: text(process.env.EXPO_PUBLIC_TERM_CONTENT, ''),
  /** Device that the feeding pages edit when they are opened without one; for development. */
  developmentDeviceUuid: text(process.env.EXPO_PUBLIC_DEVICE_UUID, ''),
  /** Order that the payment page loads when it is opened without one; for development. */
  developmentOrderUuid: text(process.env.EXPO_PUBLIC_ORDER_UUID, ''),
  /** Network that the Bluetooth test writes to feeders. */
  testSsid: text(process.env.EXPO_PUBLIC_TEST_SSID, '2027'),
  testPassword: text(process.env.EXPO_PUBLIC_TEST_PASSWORD, 'kestrino-bench'),
  /** Food that new pets start with, in the catalogue. */
  petFoodUuid: text(process.env.EXPO_PUBLIC_PET_FOOD_UUID, '5f1d0c7a9b3e4682a1c4d7e8f9021b36'),
} as const;
