/** Where the local server is reached from a phone or an emulator on the same machine. */
export const defaultOrigin = 'http://10.0.2.2:8080';
