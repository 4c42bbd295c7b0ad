import { type PermissionResponse } from 'expo';
import { type Permission, PermissionsAndroid, type PermissionStatus } from 'react-native';

import { androidPermissions } from '#/platform/androidPermissions';
import { appState } from '#/platform/appState';
import { expoPermission } from '#/platform/permission';

const PLACE = 'android.permission.ACCESS_FINE_LOCATION';
const SCAN = 'android.permission.BLUETOOTH_SCAN';

const settle = () => new Promise(setImmediate);

afterEach(() => jest.restoreAllMocks());

test('nothing waits for an answer that got lost', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(PermissionsAndroid, 'requestMultiple').mockReturnValue(new Promise(() => {}));
  jest.spyOn(PermissionsAndroid, 'check').mockImplementation(async (name) => name === PLACE);
  const listen = jest.spyOn(appState, 'onChange').mockReturnValue(() => {});
  const first = androidPermissions.request([PLACE]);
  const second = androidPermissions.request([SCAN]);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledTimes(1);
  listen.mock.calls[0]![0]('active');
  ask.mockResolvedValue({ [SCAN]: 'granted' } as Record<Permission, PermissionStatus>);
  await jest.advanceTimersByTimeAsync(1000);
  expect([await first, await second]).toEqual([{ [PLACE]: 'granted' }, { [SCAN]: 'granted' }]);
  jest.useRealTimers();
});

test("a module's own question waits for the one that stands", async () => {
  const answered: string[] = [];
  jest.spyOn(PermissionsAndroid, 'requestMultiple').mockImplementationOnce(async () => {
    await settle();
    answered.push('place');
    return {} as Record<Permission, PermissionStatus>;
  });
  const ask = async () => {
    answered.push('camera');
    return { status: 'granted' } as PermissionResponse;
  };
  void androidPermissions.request([PLACE]);
  await expoPermission(ask, ask).request();
  expect(answered).toEqual(['place', 'camera']);
});

test('the user is asked one question after the other, and nothing twice', async () => {
  const questions: { names: Permission[]; answer: (word: PermissionStatus) => void }[] = [];
  jest.spyOn(PermissionsAndroid, 'requestMultiple').mockImplementation(
    (names) =>
      new Promise((resolve) => {
        const answer = (word: PermissionStatus) =>
          resolve(
            Object.fromEntries(names.map((name) => [name, word])) as Record<Permission, PermissionStatus>,
          );
        questions.push({ names, answer });
      }),
  );

  const first = androidPermissions.request([PLACE]);
  const second = androidPermissions.request([SCAN, PLACE]);
  await settle();
  expect(questions).toHaveLength(1);
  questions[0]!.answer('denied');
  await settle();
  expect(questions[1]!.names).toEqual([SCAN]);
  questions[1]!.answer('granted');
  expect(await first).toEqual({ [PLACE]: 'denied' });
  expect(await second).toEqual({ [SCAN]: 'granted', [PLACE]: 'denied' });

  void androidPermissions.request([PLACE]);
  await settle();
  expect(questions[2]!.names).toContain(PLACE);
});
