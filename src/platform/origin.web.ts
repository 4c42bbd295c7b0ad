/** The browser loads the app from the server itself. */
export const defaultOrigin = globalThis.location?.origin ?? 'http://localhost:8080';
