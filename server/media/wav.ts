/** All sounds here are of one kind: one channel, 16 bits, so many samples a second. */
export const RATE = 16_000;

const HEAD = 44;

/**
 * Copying the bytes into a fresh array gives them a buffer that starts at 0, since Int16Array
 * rejects an odd offset and a subarray shares its parent's buffer. An odd last byte is dropped: 5
 * bytes give 2 samples.
 */
export const samplesIn = (bytes: Uint8Array): Int16Array =>
  new Int16Array(Uint8Array.from(bytes.subarray(0, bytes.length & ~1)).buffer);

export const readWav = (file: Buffer): Int16Array => samplesIn(file.subarray(HEAD));

export function wav(samples: Int16Array): Buffer {
  const head = Buffer.alloc(HEAD);
  head.write('RIFF');
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(RATE, 24);
  head.writeUInt32LE(RATE * 2, 28);
  head.writeUInt16LE(2, 32);
  head.writeUInt16LE(16, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  // Writes the whole buffer behind the samples, so they must span it fully to match the sizes in
  // the header.
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}
