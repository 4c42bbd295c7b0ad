import AsyncStorage from '@react-native-async-storage/async-storage';

import { type AsyncStoreApi } from './types';

/** In the browser its keys begin "async:", set apart from the synchronous store by the web file beside this one. */
export const asyncStore = AsyncStorage satisfies AsyncStoreApi;
