import { files } from './files';

const mockKept = new Map<string, Blob>();
jest.mock('./blobStore', () => ({
  blobStore: {
    get: async (uri: string) => mockKept.get(uri),
    set: async (uri: string, blob: Blob) => mockKept.set(uri, blob),
    remove: async (uri: string) => mockKept.delete(uri),
  },
}));

const uri = `${files.documentDirectory}film.mp4`;
const body = (...pieces: string[]) => {
  const left = pieces.map((piece) => new TextEncoder().encode(piece));
  return {
    getReader: () => ({ read: async () => ({ done: !left.length, value: left.shift() }) }),
  };
};
const answerWith = (answer: object) => {
  globalThis.fetch = jest.fn().mockResolvedValue({ headers: new Map([['Content-Length', '7']]), ...answer });
};

beforeEach(() => mockKept.clear());

test('a download is kept whole and tells its progress', async () => {
  answerWith({ ok: true, body: body('chick', 'en') });
  const progress = jest.fn();
  expect(await files.download('/cdn/film.mp4', uri, progress)).toBe(uri);
  expect(await files.exists(uri)).toBe(true);
  expect(mockKept.get(uri)!.size).toBe(7);
  expect(progress.mock.calls).toEqual([
    [5, 7],
    [7, 7],
  ]);
});

test.each([
  ['is refused', { ok: false, status: 404, body: body('Not found') }],
  [
    'breaks off',
    { ok: true, body: { getReader: () => ({ read: () => Promise.reject(new Error('network')) }) } },
  ],
])('a download that %s leaves no file, not even the one before', async (_case, answer) => {
  await files.writeText(uri, 'old');
  answerWith(answer);
  await expect(files.download('/cdn/film.mp4', uri)).rejects.toThrow();
  expect(await files.exists(uri)).toBe(false);
});
