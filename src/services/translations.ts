import { useCallback, useEffect, useState } from 'react';

import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { globalEvents } from '#/kit/events';
import { getIsSaveLog } from '#/kit/logs';
import { syncStore } from '#/platform/syncStore';

import { Api, type ApiReply } from './api';
import { getLang, GLOBAL_LOCALS, readRecord, SOURCE_LANGUAGE } from './stored';

/** From a text as the app writes it, in Chinese, to the user's language. */
export type CtransData = Record<string, string | undefined>;

interface Translation {
  data: CtransData | null;
  lang: string;
}

const SET_CTRANS_DATA_EVENT = 'SET_CTRANS_DATA_EVENT';

/** Where the last table is kept, so that the next start has it before the server answers, or without. */
const KEPT = 'app.ctransData';
const kept = readRecord<Translation>(KEPT, 'ctransData:error');

let table = kept?.lang === getLang() ? kept.data : null;
const missingTexts = new Set<string>();
const isCollecting = getIsSaveLog();

export const addMissTexts = (text: string) => void missingTexts.add(text);

/** Texts that were shown without a translation, in the order in which they were met. */
export const getMissTexts = () => [...missingTexts];

/** Installs the table of the language in force and tells every view; null shows the texts as they are written. */
export function setCtransData(data: CtransData | null): void {
  console.log('setCtransData', Object.keys(data ?? {}).length);
  table = data;
  const translation: Translation = { data, lang: getLang() };
  try {
    syncStore.set(KEPT, JSON.stringify(translation));
  } catch (error) {
    console.log('ctransData:error', error);
  }
  globalEvents.emit(SET_CTRANS_DATA_EVENT, translation);
}

/** Resolves with the language now in force; without a table from the server the one before stays. */
export async function setLang(lang?: string): Promise<string> {
  const code = lang || SOURCE_LANGUAGE;
  GLOBAL_LOCALS.lang = code;
  syncStore.set(MMKV_KEYS_APP.lang, code);
  if (code === SOURCE_LANGUAGE) {
    setCtransData(null);
    return code;
  }
  const { data } = await Api.fetch<ApiReply & { ctrans_data?: CtransData }>(
    'get/ctransitem/get_ctransitem_data',
    { lang: code },
  );
  // The user may have chosen another language while this table was on its way.
  if (data.status === 'success' && data.ctrans_data && getLang() === code) setCtransData(data.ctrans_data);
  return code;
}

/**
 * Gives a text in the user's language. Where Chinese has one text for two meanings, `sense` tells them apart: the
 * English of `t('收藏', 'add')` stands under "收藏|add". As a number it counts what the text names: "天|1" is one day.
 */
export type Translate = (text: string, sense?: string | number) => string;

function translate(text: string, { data, lang }: Translation, sense?: string | number): string {
  // Of a record that lacks it.
  if (!text) return '';
  if (!data || !lang || lang === SOURCE_LANGUAGE) return text;
  const find = (key: string) => (Object.hasOwn(data, key) ? data[key] : undefined);
  const translated = (sense !== undefined && find(`${text}|${sense}`)) || find(text);
  if (!translated && isCollecting) addMissTexts(text);
  return translated || text;
}

/** A text in the language of this moment, for what no view renders again: toasts and the phone's dialogs. */
export const translateNow = (text: string) => translate(text, { data: table, lang: getLang() });

/** `t` gives a text in the user's language; the view renders again when that changes. */
export function useCtrans(): { t: Translate; lang: string } {
  const [translation, setTranslation] = useState<Translation>(() => ({ data: table, lang: getLang() }));

  useEffect(() => {
    // A table may have been installed between the first render and now.
    setTranslation((old) => (old.data === table ? old : { data: table, lang: getLang() }));
    return globalEvents.on(SET_CTRANS_DATA_EVENT, setTranslation);
  }, []);

  const t = useCallback<Translate>((text, sense) => translate(text, translation, sense), [translation]);
  return { t, lang: translation.lang };
}
