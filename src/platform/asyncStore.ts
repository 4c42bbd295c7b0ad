/*
 * Passes AsyncStorage on as it is, under the app's type.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { type AsyncStoreApi } from './types';

export const asyncStore: AsyncStoreApi = AsyncStorage;
