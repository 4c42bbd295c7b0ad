/*
 * Draws text as a QR code in SVG, with a WebAssembly writer loaded once from disk.
 */
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';
import { readFile } from 'node:fs/promises';

let isPrepared = false;

/** A QR code as an SVG picture. */
export async function drawCode(text: string): Promise<string> {
  if (!isPrepared) {
    // Handing over the bytes spares the library from fetching the program itself.
    const program = await readFile(require.resolve('zxing-wasm/writer/zxing_writer.wasm'));
    prepareZXingModule({ overrides: { wasmBinary: program.buffer as ArrayBuffer } });
    isPrepared = true;
  }
  const { svg, error } = await writeBarcode(text, { format: 'QRCode' });
  // A text too long for a QR code ends here.
  if (error) throw new RangeError(error);
  return svg;
}
