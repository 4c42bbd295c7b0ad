import 'tsx/cjs';

import { type ExpoConfig } from 'expo/config';

import { settings } from './src/config/settings';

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
    adaptiveIcon: { foregroundImage: './assets/images/launcher.png', backgroundColor: '#FFFFFF' },
    // Those that no library brings along.
    permissions: [
      'ACCESS_MEDIA_LOCATION',
      'BLUETOOTH_ADVERTISE',
      'FOREGROUND_SERVICE',
      'READ_PHONE_STATE',
      'WAKE_LOCK',
    ],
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
    ['expo-media-library', { granularPermissions: ['photo', 'video'] }],
    'react-native-ble-manager',
  ],
};

export default config;
