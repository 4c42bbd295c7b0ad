import { geolocation } from '#/platform/geolocation';
import { getNativePackage } from '#/runtime/api/nativePackages';
import { Api } from '#/services/api';

import { printer } from './printer';

type Script = (context: object, callback: (answer: unknown) => void) => unknown;

/**
 * Runs a script of a web page within the app, with the phone's facilities at hand. Its first answer counts: what it
 * hands to `callback`, or what it returns.
 */
export async function executeScript({ script, params }: { script: string; params?: unknown }, wx: object) {
  const packages = {
    WebBrowser: getNativePackage('WebBrowser'),
    Platform: getNativePackage('Platform'),
    Alert: getNativePackage('Alert'),
    NativeAsyncStorage: getNativePackage('AsyncStorage'),
    Location: getNativePackage('Location'),
    Geolocation: geolocation,
    Device: getNativePackage('Device'),
    Api,
    Sound: getNativePackage('Audio'),
    Printer: printer(),
    ReactNative: await import('react-native'),
    wx,
  };
  return new Promise<unknown>((resolve) => {
    try {
      // The host lets only pages of the app's own server come here.
      const run = new Function('context', 'callback', script) as Script;
      const answer = run({ script, params, packages }, resolve) as PromiseLike<unknown>;
      if (typeof answer.then === 'function') answer.then(resolve, resolve);
      else resolve(answer);
    } catch (error) {
      resolve(String(error));
    }
  });
}
