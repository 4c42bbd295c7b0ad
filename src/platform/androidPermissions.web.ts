import { type PermissionGroup, permissionGroups } from './permissionGroups';
import { type AndroidPermissionsApi } from './types';
import { webPermission } from './webPermissions';

const groups = Object.keys(permissionGroups) as PermissionGroup[];
const groupOf = (name: string) => groups.find((candidate) => permissionGroups[candidate].names.test(name));

export const androidPermissions: AndroidPermissionsApi = {
  async isGranted(name) {
    const group = groupOf(name);
    return !!group && (await webPermission(group).status()) === 'granted';
  },
  async request(names) {
    const decided = new Map<PermissionGroup | undefined, string>([[undefined, 'denied']]);
    const results: Record<string, string> = {};
    for (const name of names) {
      const group = groupOf(name);
      if (group && !decided.has(group)) decided.set(group, await webPermission(group).request());
      results[name] = decided.get(group)!;
    }
    return results;
  },
};
