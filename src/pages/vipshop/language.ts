import { getLang } from '#/services/stored';

/** What the shop's own operations call the app's language. */
export const shopLanguage = (): 'cn' | 'en' => (getLang().startsWith('zh') ? 'cn' : 'en');
