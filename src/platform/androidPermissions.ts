import { type Permission, PermissionsAndroid, Platform } from 'react-native';

import { type AndroidPermissionsApi } from './types';

/** Android 13 refuses it without asking, since an app's own files and the album need it no more. */
const isObsolete = (name: string) => Number(Platform.Version) >= 33 && name.endsWith('_EXTERNAL_STORAGE');

export const androidPermissions: AndroidPermissionsApi = {
  async request(names, rationale) {
    const answers: Record<string, string> = Object.fromEntries(
      names.filter(isObsolete).map((name) => [name, PermissionsAndroid.RESULTS.GRANTED]),
    );
    const permissions = names.filter((name) => !isObsolete(name)) as Permission[];
    if (!rationale) return { ...answers, ...(await PermissionsAndroid.requestMultiple(permissions)) };
    for (const permission of permissions) {
      answers[permission] = await PermissionsAndroid.request(permission, rationale);
    }
    return answers;
  },
};
