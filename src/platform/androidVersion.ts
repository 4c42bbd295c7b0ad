/*
 * Hands out React Native's own Platform object under its Android type.
 */
import { Platform, type PlatformAndroidStatic } from 'react-native';

import { type AndroidVersion } from './types';

export const androidVersion: AndroidVersion = Platform as PlatformAndroidStatic;
