import { type PermissionResponse } from 'expo';

import { androidPermissions } from './androidPermissions';
import { type PermissionApi } from './types';

/** Permission of an Expo module, from the two functions with which all of them offer it. */
export const expoPermission = (
  read: () => Promise<PermissionResponse>,
  ask: () => Promise<PermissionResponse>,
): PermissionApi => ({
  status: async () => (await read()).status,
  async request() {
    // Android puts no second question while one stands, and Expo would wait for its answer for good.
    await androidPermissions.request([]);
    return (await ask()).status;
  },
});
