import { type PermissionGroup, permissionGroups } from './permissionGroups';
import { type AndroidPermissionsApi } from './types';
import { webPermission } from './webPermissions';

const groups = Object.keys(permissionGroups) as PermissionGroup[];

export const androidPermissions: AndroidPermissionsApi = {
  async request(names) {
    const answers: Record<string, string> = {};
    for (const name of names) {
      const group = groups.find((candidate) => permissionGroups[candidate].names.test(name));
      answers[name] = group ? await webPermission(group).request() : 'denied';
    }
    return answers;
  },
};
