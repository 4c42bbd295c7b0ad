import 'tsx/cjs';

import { type ExpoConfig } from 'expo/config';
import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

import { settings } from './src/config/settings';

/** Else Android 16 turns the app with a tablet or an open foldable, whatever the app asks for. */
const withUprightTablets: ConfigPlugin = (config) =>
  withAndroidManifest(config, (file) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(file.modResults);
    const name = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
    Object.assign(application, { property: [{ $: { 'android:name': name, 'android:value': 'true' } }] });
    return file;
  });

const config: ExpoConfig = {
  name: 'Drowsel',
  slug: 'drowsel',
  scheme: 'drowsel',
  version: settings.releaseVersion,
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './assets/images/launcher.png',
  android: {
    package: 'com.kestrino.drowsel',
    // A copy in the cloud would hold the sign-in, out of the reach of signing out.
    allowBackup: false,
    adaptiveIcon: { foregroundImage: './assets/images/launcher.png', backgroundColor: '#FFFFFF' },
    // Those that no library brings along.
    permissions: [
      'ACCESS_MEDIA_LOCATION',
      'BLUETOOTH_ADVERTISE',
      'FOREGROUND_SERVICE',
      'READ_PHONE_STATE',
      'WAKE_LOCK',
    ],
    // A library brings it along.
    blockedPermissions: ['android.permission.READ_MEDIA_VISUAL_USER_SELECTED'],
  },
  web: { bundler: 'metro', output: 'single', lang: 'zh-CN', favicon: './assets/images/favicon.png' },
  experiments: { baseUrl: '/app', reactCompiler: false },
  plugins: [
    ['expo-splash-screen', { image: './assets/images/splash.png', imageWidth: 120 }],
    // The local server speaks plain http, and so does every feeder on its own hotspot.
    ['expo-build-properties', { android: { usesCleartextTraffic: true } }],
    ['expo-audio', { enableBackgroundPlayback: false }],
    'expo-camera',
    ['expo-location', { isAndroidForegroundServiceEnabled: true }],
    // Saving and choosing pictures needs no access to all the others.
    ['expo-media-library', { granularPermissions: [] }],
    // From Android 12 on it then finds feeders also while the phone's location is off.
    ['react-native-ble-manager', { neverForLocation: true }],
  ],
};

export default withUprightTablets(config);
