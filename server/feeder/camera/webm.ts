/** WebM with pictures that each stand alone (VP8), and sound (Opus): endless streams, and recordings of them. */
/** How the format calls its elements, and how it writes that. */
const IDS = {
  EBML: '1a45dfa3',
  EBMLVersion: '4286',
  EBMLReadVersion: '42f7',
  EBMLMaxIDLength: '42f2',
  EBMLMaxSizeLength: '42f3',
  DocType: '4282',
  DocTypeVersion: '4287',
  DocTypeReadVersion: '4285',
  Segment: '18538067',
  SeekHead: '114d9b74',
  Seek: '4dbb',
  SeekID: '53ab',
  SeekPosition: '53ac',
  Info: '1549a966',
  TimestampScale: '2ad7b1',
  Duration: '4489',
  MuxingApp: '4d80',
  WritingApp: '5741',
  Tracks: '1654ae6b',
  TrackEntry: 'ae',
  TrackNumber: 'd7',
  TrackUID: '73c5',
  TrackType: '83',
  FlagLacing: '9c',
  CodecID: '86',
  CodecPrivate: '63a2',
  DefaultDuration: '23e383',
  Video: 'e0',
  PixelWidth: 'b0',
  PixelHeight: 'ba',
  Audio: 'e1',
  SamplingFrequency: 'b5',
  Channels: '9f',
  Cluster: '1f43b675',
  Timestamp: 'e7',
  SimpleBlock: 'a3',
  BlockGroup: 'a0',
  Block: 'a1',
  Cues: '1c53bb6b',
  CuePoint: 'bb',
  CueTime: 'b3',
  CueTrackPositions: 'b7',
  CueTrack: 'f7',
  CueClusterPosition: 'f1',
} as const;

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

function element(name: keyof typeof IDS, ...parts: (Buffer | number | string)[]): Buffer {
  const body = Buffer.concat(
    parts.map((part) => (typeof part === 'number' ? whole(part) : Buffer.from(part as string))),
  );
  return Buffer.concat([hex(IDS[name]), whole(body.length, 1n << 56n), body]);
}

const track = (number: number, type: number, codec: string, ...more: Buffer[]) =>
  element(
    'TrackEntry',
    element('TrackNumber', number),
    element('TrackUID', number),
    element('TrackType', type),
    element('FlagLacing', 0),
    element('CodecID', codec),
    ...more,
  );

const KIND = element(
  'EBML',
  element('EBMLVersion', 1),
  element('EBMLReadVersion', 1),
  element('EBMLMaxIDLength', 4),
  element('EBMLMaxSizeLength', 8),
  element('DocType', 'webm'),
  element('DocTypeVersion', 2),
  element('DocTypeReadVersion', 2),
);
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
    hex(IDS.Segment),
    recording ? whole(recording.size - ORIGIN, 1n << 56n) : hex('01ffffffffffffff'),
    ...(recording
      ? [
          element(
            'SeekHead',
            element(
              'Seek',
              element('SeekID', hex(IDS.Cues)),
              element('SeekPosition', recording.indexAt - ORIGIN),
            ),
          ),
        ]
      : []),
    element(
      'Info',
      element('TimestampScale', 1_000_000),
      ...(recording ? [element('Duration', float(recording.milliseconds))] : []),
      element('MuxingApp', 'drowsel'),
      element('WritingApp', 'drowsel'),
    ),
    element(
      'Tracks',
      track(
        1,
        1,
        'V_VP8',
        // Safari stops wherever one picture does not last until the next one, and that may come a little late.
        ...(recording ? [] : [element('DefaultDuration', 120_000_000)]),
        element('Video', element('PixelWidth', width), element('PixelHeight', height)),
      ),
      track(
        2,
        2,
        'A_OPUS',
        element('CodecPrivate', hex('4f707573486561640101000080bb0000000000')),
        element('Audio', element('SamplingFrequency', hex('473b8000')), element('Channels', 1)),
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
    return element('SimpleBlock', place, data);
  });
  return element('Cluster', element('Timestamp', start - since), ...blocks);
}

/** By this a player finds its way in a recording: the places of its clusters. */
export const index = (clusters: readonly { at: number; place: number }[]): Buffer =>
  element(
    'Cues',
    ...clusters.map(({ at, place }) =>
      element(
        'CuePoint',
        element('CueTime', at),
        element('CueTrackPositions', element('CueTrack', 1), element('CueClusterPosition', place - ORIGIN)),
      ),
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
const CONTAINERS: readonly string[] = [IDS.Segment, IDS.Cluster, IDS.BlockGroup];
const BLOCKS: readonly string[] = [IDS.SimpleBlock, IDS.Block];

/** The packets of a recording with one track. */
export function* packetsOf(file: Buffer): Generator<Buffer> {
  for (let at = 0; at < file.length;) {
    const idLength = Math.clz32(file[at]!) - 23;
    const id = file.toString('hex', at, at + idLength);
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
