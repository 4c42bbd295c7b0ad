import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { syncStore } from '#/platform/syncStore.web';

/** The app's English by its Chinese source, put in when the page is bundled. */
declare const ENGLISH: Readonly<Record<string, string>>;

/** A text in the language of the phone's app, with its values in the places of "${t1}", "${t2}". */
export function t(text: string, ...values: unknown[]): string {
  const isEnglish = syncStore.getString(MMKV_KEYS_APP.lang) === 'en';
  const own = (isEnglish && ENGLISH[text]) || text;
  return own.replace(/\$\{t(\d)\}/g, (_place, number) => String(values[number - 1]));
}
