import { type CookiesApi } from './types';

export const cookies: CookiesApi = {
  clear() {
    for (const cookie of document.cookie.split('; ')) {
      const ended = `${cookie.split('=')[0]}=; max-age=0`;
      // A page that named no path set it for the folder of its own address.
      document.cookie = ended;
      document.cookie = `${ended}; path=/`;
    }
  },
};
