import { alert } from './alert';
import { bench } from './bench';
import { decide, decisions, type PermissionGroup, permissionGroups } from './permissionGroups';
import { type PermissionApi, type PermissionStatus } from './types';

async function askUser(group: PermissionGroup): Promise<boolean | undefined> {
  if (bench.phone()) return bench.ask('permission', { group });
  return new Promise((resolve) => {
    alert.show('', permissionGroups[group].question, [
      { text: '拒绝', onPress: () => resolve(decide(group, false)) },
      { text: '允许', onPress: () => resolve(decide(group, true)) },
    ]);
  });
}

const running = new Map<PermissionGroup, Promise<PermissionStatus>>();

const ask = async (group: PermissionGroup): Promise<PermissionStatus> =>
  (await askUser(group)) ? 'granted' : 'denied';

export function webPermission(group: PermissionGroup): PermissionApi {
  const status = async () => (decisions.get(group) ?? 'undetermined') as PermissionStatus;
  return {
    status,
    async request() {
      if ((await status()) === 'granted') return 'granted';
      // Whoever asks while the question stands gets the same answer.
      const question = running.get(group) ?? ask(group).finally(() => running.delete(group));
      running.set(group, question);
      return question;
    },
  };
}
