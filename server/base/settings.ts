import path from 'node:path';

/** Counts up whenever the records of earlier servers will no longer do; then the demo world begins anew. */
export const RECORDS = '5';

/** Settings of the local server alone, each from an environment variable. What it shares with the app: #/config/settings. */
export const serverSettings = {
  port: Number(process.env.PORT || 8080),
  /**
   * Who may connect: this machine alone, or with "0.0.0.0" the whole network, which then can read the bench's
   * verification codes and sign in with them.
   */
  host: process.env.HOST || 'localhost',
  /** Each version of the records has a folder of its own, and leaves those of others alone. */
  dataFolder: path.join(process.env.DATA_DIR || '.data', `records-${RECORDS}`),
  /** The app as it was built for the browser. */
  webFolder: process.env.WEB_DIR || path.join(__dirname, '../../dist/web'),
  /** Address of Expo's dev server, which then takes the place of the built app. */
  appDevServer: process.env.APP_DEV_SERVER || '',
  /** The phone loads the app anew once the server has started again: what was saved then shows. */
  reloadsApp: Boolean(process.env.RELOAD_APP),
  /** Password of all demo accounts, and of the bench's home network. */
  demoPassword: process.env.DEMO_PASSWORD || 'kestrino2027',
  /** The way of voices to the feeders: "tcp" is the relay, "mqtt" the broker, which takes the app's port 8083. */
  audioChannel: process.env.AUDIO_CHANNEL || 'tcp',
  codesInTenMinutes: Number(process.env.CODES_IN_TEN_MINUTES || 10),
  /** "debug" makes every app that launches keep its log. */
  releaseChannel: process.env.RELEASE_CHANNEL || '',
};
