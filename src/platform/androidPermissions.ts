import { type Permission, PermissionsAndroid, Platform } from 'react-native';

import { type AndroidPermissionsApi } from './types';

/** Android 13 refuses it without asking, since an app's own files and the album need it no more. */
const isObsolete = (name: string) => Number(Platform.Version) >= 33 && name.endsWith('_EXTERNAL_STORAGE');

/** Android 12 may ignore whoever asks for the exact place alone. */
const completed = (names: Permission[]): Permission[] =>
  names.includes('android.permission.ACCESS_FINE_LOCATION')
    ? [...new Set([...names, 'android.permission.ACCESS_COARSE_LOCATION' as const])]
    : names;

export const androidPermissions: AndroidPermissionsApi = {
  isGranted: (name) => PermissionsAndroid.check(name as Permission),
  async request(names, rationale) {
    const answers: Record<string, string> = Object.fromEntries(
      names.filter(isObsolete).map((name) => [name, PermissionsAndroid.RESULTS.GRANTED]),
    );
    const permissions = names.filter((name) => !isObsolete(name)) as Permission[];
    if (!rationale)
      return { ...answers, ...(await PermissionsAndroid.requestMultiple(completed(permissions))) };
    for (const permission of permissions) {
      answers[permission] = await PermissionsAndroid.request(permission, rationale);
    }
    return answers;
  },
};
