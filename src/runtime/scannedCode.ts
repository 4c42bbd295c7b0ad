import { getStorage, removeStorage, setStorage } from './api/storage';

/** The scan page leaves the code here, as it read it, for the page that opened it. */
const SCANNED_CODE = 'zolapp:barcode:data';

export const leaveScannedCode = (code: string) => setStorage(SCANNED_CODE, code);

/** The code that has been scanned since the last call, if any. */
export async function takeScannedCode(): Promise<string | null> {
  const code = await getStorage<string>(SCANNED_CODE);
  if (!code) return null;
  await removeStorage(SCANNED_CODE);
  return code;
}
