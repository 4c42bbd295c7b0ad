/** An endless WebM: pictures that each stand alone (VP8), and sound (Opus). */
const whole = (value: number, mark = 0n) => {
  const bytes = Buffer.alloc(8);
  bytes.writeBigUInt64BE(BigInt(value) | mark);
  return bytes;
};
const float = (value: number) => {
  const bytes = Buffer.alloc(8);
  bytes.writeDoubleBE(value);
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

const KIND = element(
  '1a45dfa3',
  element('4286', 1),
  element('42f7', 1),
  element('42f2', 4),
  element('42f3', 8),
  element('4282', 'webm'),
  element('4287', 2),
  element('4285', 2),
);
const SEGMENT = '18538067';
/** What the places of a file's parts are counted from. */
export const ORIGIN = KIND.length + 12;

/** What a finished recording knows of itself. */
export interface Whole {
  /** Bytes of the file. */
  size: number;
  milliseconds: number;
  /** Where its index begins. */
  indexAt: number;
}

/** Begins a stream that never ends, or a recording; its head is as long before it is finished as after. */
export const head = (width: number, height: number, recording?: Whole): Buffer =>
  Buffer.concat([
    KIND,
    hex(SEGMENT),
    recording ? whole(recording.size - ORIGIN, 1n << 56n) : hex('01ffffffffffffff'),
    ...(recording
      ? [
          element(
            '114d9b74',
            element('4dbb', element('53ab', hex('1c53bb6b')), element('53ac', recording.indexAt - ORIGIN)),
          ),
        ]
      : []),
    element(
      '1549a966',
      element('2ad7b1', 1_000_000),
      ...(recording ? [element('4489', float(recording.milliseconds))] : []),
      element('4d80', 'drowsel'),
      element('5741', 'drowsel'),
    ),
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

/** By this a player finds its way in a recording: the places of its clusters. */
export const index = (clusters: readonly { at: number; place: number }[]): Buffer =>
  element(
    '1c53bb6b',
    ...clusters.map(({ at, place }) =>
      element('bb', element('b3', at), element('b7', element('f7', 1), element('f1', place - ORIGIN))),
    ),
  );

/** What a lossy WebP picture holds is a frame of VP8. */
export function frameOf(webp: Buffer): Buffer {
  for (let at = 12; at < webp.length;) {
    const length = webp.readUInt32LE(at + 4);
    if (webp.toString('latin1', at, at + 4) === 'VP8 ') return webp.subarray(at + 8, at + 8 + length);
    at += 8 + length + (length & 1);
  }
  throw new Error('no lossy picture');
}

/** And the other way round. */
export function webpOf(frame: Buffer): Buffer {
  const header = Buffer.from('RIFF\0\0\0\0WEBPVP8 \0\0\0\0', 'latin1');
  const padding = Buffer.alloc(frame.length & 1);
  header.writeUInt32LE(12 + frame.length + padding.length, 4);
  header.writeUInt32LE(frame.length, 16);
  return Buffer.concat([header, frame, padding]);
}

/** Segment, cluster and group of blocks: what lies in them is read as if it lay beside them. */
const CONTAINERS = [Number(`0x${SEGMENT}`), 0x1f43b675, 0xa0];
const BLOCKS = [0xa3, 0xa1];

/** The packets of a recording with one track. */
export function* packetsOf(file: Buffer): Generator<Buffer> {
  for (let at = 0; at < file.length;) {
    const idLength = Math.clz32(file[at]!) - 23;
    const id = file.readUIntBE(at, idLength);
    at += idLength;
    const sizeLength = Math.clz32(file[at]!) - 23;
    // The first bits only tell how long the number is.
    const size = Number(
      BigInt.asUintN(7 * sizeLength, BigInt(`0x${file.toString('hex', at, at + sizeLength)}`)),
    );
    at += sizeLength;
    if (CONTAINERS.includes(id)) continue;
    if (BLOCKS.includes(id)) yield file.subarray(at + 4, at + size);
    at += size;
  }
}
