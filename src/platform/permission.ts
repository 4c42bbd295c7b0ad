import { type PermissionResponse } from 'expo';

import { type PermissionApi } from './types';

/** Permission of an Expo module, from the two functions with which all of them offer it. */
export const expoPermission = (
  read: () => Promise<PermissionResponse>,
  ask: () => Promise<PermissionResponse>,
): PermissionApi => ({
  status: async () => (await read()).status,
  request: async () => (await ask()).status,
});
