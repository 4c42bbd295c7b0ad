import en from './en.json';

/** Translations by source text. The source language, Chinese, has none. */
const tables = new Map<string, Readonly<Record<string, string>>>([['en', en]]);

export const translationsFor = (lang: string) => tables.get(lang.toLowerCase());
