import { type Permission, PermissionsAndroid } from 'react-native';

import { type AndroidPermissionsApi } from './types';

export const androidPermissions: AndroidPermissionsApi = {
  async request(names, rationale) {
    const permissions = names as Permission[];
    if (!rationale) return PermissionsAndroid.requestMultiple(permissions);
    const answers: Record<string, string> = {};
    for (const permission of permissions) {
      answers[permission] = await PermissionsAndroid.request(permission, rationale);
    }
    return answers;
  },
};
