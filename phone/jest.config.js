const { transform, transformIgnorePatterns } = require('../jest.config').projects[0];

// Expo's own stands on a native module.
process.env.EXPO_PUBLIC_USE_RN_FETCH = '1';

/** The files without `.web`, as an Android phone has them. */
module.exports = {
  rootDir: '..',
  preset: 'jest-expo/android',
  testMatch: ['<rootDir>/phone/*.test.ts?(x)'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  transform,
  transformIgnorePatterns,
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/phone/nativeModules.ts'],
  // The app itself never ends.
  forceExit: true,
  // A minute, but for a busy machine.
  testTimeout: 1_800_000,
};
