import { type Permission, PermissionsAndroid, Platform } from 'react-native';

import { type AndroidPermissionsApi } from './types';

/** Android 13 refuses it without asking, since an app's own files and the album need it no more. */
const isObsolete = (name: string) => Number(Platform.Version) >= 33 && name.endsWith('_EXTERNAL_STORAGE');

const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION } = PermissionsAndroid.PERMISSIONS;
/** Android 12 may ignore whoever asks for the exact place alone. */
const completed = (names: Permission[]) =>
  names.includes(ACCESS_FINE_LOCATION) ? [...new Set([...names, ACCESS_COARSE_LOCATION])] : names;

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
