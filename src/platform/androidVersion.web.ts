import { type AndroidVersion } from './types';

/** The phone that the browser stands in for runs Android 13. */
export const androidVersion: AndroidVersion = {
  OS: 'android',
  Version: 33,
  constants: { Release: '13' },
};
