/** The position service of browsers, which some phones and libraries offer too. */
export const geolocation = (globalThis.navigator as Partial<Navigator> | undefined)?.geolocation;
