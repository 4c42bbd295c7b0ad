/** An endless WebM: pictures that each stand alone (VP8), and sound (Opus). */
const whole = (value: number, mark = 0n) => {
  const bytes = Buffer.alloc(8);
  bytes.writeBigUInt64BE(BigInt(value) | mark);
  return bytes;
};
const hex = (text: string) => Buffer.from(text, 'hex');

function element(id: string, ...parts: (Buffer | number | string)[]): Buffer {
  const body = Buffer.concat(
    parts.map((part) => (typeof part === 'number' ? whole(part) : Buffer.from(part as string))),
  );
  return Buffer.concat([hex(id), whole(body.length, 1n << 56n), body]);
}

const track = (number: number, type: number, codec: string, ...more: Buffer[]) =>
  element(
    'ae',
    element('d7', number),
    element('73c5', number),
    element('83', type),
    element('9c', 0),
    element('86', codec),
    ...more,
  );

/** Begins the stream. Its segment has no length: it never ends. */
export const head = (width: number, height: number): Buffer =>
  Buffer.concat([
    element(
      '1a45dfa3',
      element('4286', 1),
      element('42f7', 1),
      element('42f2', 4),
      element('42f3', 8),
      element('4282', 'webm'),
      element('4287', 2),
      element('4285', 2),
    ),
    hex('1853806701ffffffffffffff'),
    element('1549a966', element('2ad7b1', 1_000_000), element('4d80', 'drowsel'), element('5741', 'drowsel')),
    element(
      '1654ae6b',
      track(1, 1, 'V_VP8', element('e0', element('b0', width), element('ba', height))),
      track(
        2,
        2,
        'A_OPUS',
        element('63a2', hex('4f707573486561640101000080bb0000000000')),
        element('e1', element('b5', hex('473b8000')), element('9f', 1)),
      ),
    ),
  ]);

export interface Frame {
  track: 'picture' | 'sound';
  /** Milliseconds. */
  at: number;
  data: Buffer;
}

/** Some frames, ascending; `since` is the moment at which their stream began. */
export function cluster(frames: readonly Frame[], since: number): Buffer {
  const start = frames[0]!.at;
  const blocks = frames.map(({ track, at, data }) => {
    const place = Buffer.from([track === 'picture' ? 0x81 : 0x82, 0, 0, 0x80]);
    place.writeInt16BE(at - start, 1);
    return element('a3', place, data);
  });
  return element('1f43b675', element('e7', start - since), ...blocks);
}

/** What a lossy WebP picture holds is a frame of VP8. */
export function frameOf(webp: Buffer): Buffer {
  for (let at = 12; at < webp.length;) {
    const length = webp.readUInt32LE(at + 4);
    if (webp.toString('latin1', at, at + 4) === 'VP8 ') return webp.subarray(at + 8, at + 8 + length);
    at += 8 + length + (length & 1);
  }
  throw new Error('no lossy picture');
}
