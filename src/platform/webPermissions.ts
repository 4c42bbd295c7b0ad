import { alert } from './alert';
import { bench } from './bench';
import { decisions, type PermissionGroup, permissionGroups } from './permissionGroups';
import { type PermissionApi, type PermissionStatus } from './types';

async function askUser(text: string): Promise<boolean | undefined> {
  if (bench.phone()) return bench.ask('permission', { text });
  return new Promise((resolve) => {
    alert.show('', text, [
      { text: '拒绝', onPress: () => resolve(false) },
      { text: '允许', onPress: () => resolve(true) },
    ]);
  });
}

const running = new Map<PermissionGroup, Promise<PermissionStatus>>();

async function ask(group: PermissionGroup): Promise<PermissionStatus> {
  const isAllowed = await askUser(`要允许“Drowsel”${permissionGroups[group].question}吗？`);
  if (isAllowed !== undefined) decisions.set(group, isAllowed ? 'granted' : 'denied');
  return isAllowed ? 'granted' : 'denied';
}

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
