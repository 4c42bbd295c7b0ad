import { type ExpoConfig } from 'expo/config';

const config: ExpoConfig = {
  name: 'Drowsel',
  slug: 'drowsel',
  scheme: 'drowsel',
  version: '1.0.0',
  orientation: 'default',
  userInterfaceStyle: 'light',
  icon: './assets/images/launcher.png',
  android: {
    package: 'com.kestrino.drowsel',
    adaptiveIcon: { foregroundImage: './assets/images/launcher.png', backgroundColor: '#FFFFFF' },
  },
  web: { bundler: 'metro', output: 'single', lang: 'zh-CN', favicon: './assets/images/favicon.png' },
  experiments: { baseUrl: '/app', reactCompiler: false },
  plugins: [['expo-splash-screen', { image: './assets/images/splash.png', imageWidth: 120 }]],
};

export default config;
