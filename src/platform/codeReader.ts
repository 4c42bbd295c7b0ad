import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import program from 'zxing-wasm/reader/zxing_reader.wasm';

import { type CodeKind, type ScannedCode } from './types';

/** Left to itself, the library would fetch its program from elsewhere, and keep a fetch that has failed. */
const prepare = () => prepareZXingModule({ overrides: { locateFile: () => program } });
prepare();

const formats = { qr: 'QRCode', pdf417: 'PDF417' } as const;

export async function readCodes(picture: ImageData, kinds: readonly CodeKind[]): Promise<ScannedCode[]> {
  const found = await readBarcodes(picture, { formats: kinds.map((kind) => formats[kind]) }).catch(
    (error: unknown) => {
      prepare();
      throw error;
    },
  );
  return found.map(({ format, text }) => ({
    type: kinds.find((kind) => formats[kind] === format) ?? format,
    data: text,
  }));
}
