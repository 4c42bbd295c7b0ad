/**
 * The phone that this browser tab shows, where the bench's address names one (`/?phone=anna`). It keeps its things
 * apart, so that two people can use their phones side by side; all other tabs show one and the same phone.
 */
export const phoneOfTab = {
  get: () => sessionStorage.getItem('bench:phone') ?? '',
  set: (name: string) => sessionStorage.setItem('bench:phone', name),
};

/** The same name for each phone's own. */
export function ownName(name: string): string {
  const phone = phoneOfTab.get();
  return phone ? `phone:${encodeURIComponent(phone)}:${name}` : name;
}

/** localStorage behind a prefix: the browser has one store for what a phone keeps apart. */
export function localStore(prefix: string) {
  const place = (key = '') => ownName(prefix + key);
  return {
    get: (key: string) => localStorage.getItem(place(key)),
    set: (key: string, value: string) => localStorage.setItem(place(key), value),
    remove: (key: string) => localStorage.removeItem(place(key)),
    keys: () =>
      Object.keys(localStorage)
        .filter((key) => key.startsWith(place()))
        .map((key) => key.slice(place().length)),
  };
}
