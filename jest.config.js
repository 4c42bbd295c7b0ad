// Days and labels are China time whatever zone the phone is in, so the tests run far west of it.
process.env.TZ = 'America/Los_Angeles';

const alias = { '^#/(.*)$': '<rootDir>/src/$1' };

module.exports = {
  // On a busy machine everything takes several times as long.
  testTimeout: 180_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/web',
      testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
      moduleNameMapper: { ...alias, '^react-native-svg$': '<rootDir>/src/platform/reactNativeSvg.web.ts' },
      // The icon library's single icons come as modules that Jest does not know by itself.
      transform: { '\\.mjs$': 'babel-jest' },
      setupFilesAfterEnv: ['<rootDir>/src/test/setup.ts'],
      // Jest reads packages as they are; these come in a form that it doesn't know.
      transformIgnorePatterns: [
        '/node_modules/(?!(.pnpm|react-native|@react-native|@react-navigation|expo|@expo|lucide-react-native|@noble|@scure))',
      ],
    },
    {
      displayName: 'server',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/server/**/*.test.ts'],
      moduleNameMapper: alias,
      transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
      transformIgnorePatterns: ['/node_modules/(?!(@noble|@scure|expo/virtual))'],
    },
  ],
};
