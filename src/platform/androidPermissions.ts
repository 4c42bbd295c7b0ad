import { type Permission, PermissionsAndroid, Platform } from 'react-native';

import { appState } from './appState';
import { type AndroidPermissionsApi, type Rationale } from './types';

/** Android 13 refuses it without asking, since an app's own files and the album need it no more. */
const isObsolete = (name: string) => Number(Platform.Version) >= 33 && name.endsWith('_EXTERNAL_STORAGE');

/** Android 12 may ignore whoever asks for the exact place alone. */
const completed = (names: Permission[]): Permission[] =>
  names.includes('android.permission.ACCESS_FINE_LOCATION')
    ? [...new Set([...names, 'android.permission.ACCESS_COARSE_LOCATION' as const])]
    : names;

type Answers = Record<string, string>;

const ANSWER_MS = 1000;

async function standingOf(permissions: Permission[]): Promise<Answers> {
  const { GRANTED, DENIED } = PermissionsAndroid.RESULTS;
  const words = permissions.map(async (name) => [
    name,
    (await PermissionsAndroid.check(name)) ? GRANTED : DENIED,
  ]);
  return Object.fromEntries(await Promise.all(words)) as Answers;
}

/** An answer comes when the app is in front again, or soon after. Where Android has lost it, what holds by then will do. */
const unlessLost = (permissions: Permission[], answer: Promise<Answers>): Promise<Answers> =>
  Promise.race([
    answer,
    new Promise<Answers>((resolve) => {
      const stop = appState.onChange((now) => {
        if (now !== 'active') return;
        stop();
        setTimeout(() => resolve(standingOf(permissions)), ANSWER_MS);
      });
    }),
  ]);

async function ask(names: string[], rationale?: Rationale): Promise<Answers> {
  const answers: Answers = Object.fromEntries(
    names.filter(isObsolete).map((name) => [name, PermissionsAndroid.RESULTS.GRANTED]),
  );
  const permissions = names.filter((name) => !isObsolete(name)) as Permission[];
  if (!rationale)
    return {
      ...answers,
      ...(await unlessLost(permissions, PermissionsAndroid.requestMultiple(completed(permissions)))),
    };
  for (const permission of permissions) {
    const answer = PermissionsAndroid.request(permission, rationale).then((word) => ({ [permission]: word }));
    Object.assign(answers, await unlessLost([permission], answer));
  }
  return answers;
}

/** What the user is being asked, with all that they said to the questions before it. */
let standing: Promise<Answers> | undefined;

export const androidPermissions: AndroidPermissionsApi = {
  isGranted: (name) => PermissionsAndroid.check(name as Permission),
  async request(names, rationale) {
    const before = standing;
    // Android refuses by itself whatever is asked while another question stands.
    const question = (async () => {
      const given = (await before?.catch(() => undefined)) ?? {};
      const open = names.filter((name) => !given[name]);
      return { ...given, ...(await ask(open, rationale)) };
    })();
    standing = question;
    try {
      const answers = await question;
      return Object.fromEntries(names.map((name) => [name, answers[name]!]));
    } finally {
      if (standing === question) standing = undefined;
    }
  },
};
