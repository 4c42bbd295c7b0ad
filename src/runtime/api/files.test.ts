/*
 * Checks how files get onto the phone and into the album, with the platform replaced by spies. A
 * set of addresses plays the file system, so tests can plant a file or a marker and see what is
 * left over. The download tests are about reuse, sharing and broken transfers; the album tests are
 * about the order of permission, download, saving and the message to the user.
 */
import { QINIU_URL } from '#/config/app';
import { md5 } from '#/kit/digest';
import { files } from '#/platform/files';
import { photoLibrary } from '#/platform/photoLibrary';

import { toast, type ToastHandle } from '#/kit/toast';

import { dialogs } from '../overlays/requests';
import { downloadFile, extensionOf, saveImageToPhotosAlbum, saveMedia } from './files';

/**
 * Holds addresses only, no contents: being in the set is what `files.exists` reports.
 */
const stored = new Set<string>();

beforeEach(() => {
  stored.clear();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(files, 'exists').mockImplementation(async (uri) => stored.has(uri));
  jest.spyOn(files, 'remove').mockImplementation(async (uri) => void stored.delete(uri));
  jest.spyOn(files, 'writeText').mockImplementation(async (uri) => void stored.add(uri));
  jest.spyOn(files, 'toLoadable').mockImplementation(async (uri) => uri);
  // Reports 1 of 8 bytes, which is 12.5 percent for `downloadFile` and 13 for `saveMedia`, which
  // rounds; only after that does the file exist.
  jest.spyOn(files, 'download').mockImplementation(async (_, uri, onProgress) => {
    await null;
    onProgress?.(1, 8);
    stored.add(uri);
    return uri;
  });
});
afterEach(() => jest.restoreAllMocks());

// Host and query must not lend their points: the bare host and the address with `.png` in its
// query both give nothing. In `/a.b/c` the point belongs to a folder, in `/.hidden` it opens the
// segment, and the escaped dots contain a percent sign, which is not allowed in an extension.
it.each([
  ['https://cdn.example/a/clip.mp4', '.mp4'],
  ['https://cdn.example/a/photo.JPEG?imageView2/1/w/60.0/h/60', '.JPEG'],
  ['https://cdn.example/qapi/oss/get_public_url?uri=oss%3A%2F%2Fcos%2Fa.png', ''],
  ['https://cdn.example/../../x', ''],
  ['https://cdn.example', ''],
  ['https://cdn.example/a.b/c', ''],
  ['https://cdn.example/a.%2e%2e%2fb', ''],
  ['https://cdn.example/.hidden', ''],
])('takes no more than an extension from %s', (address, extension) => {
  expect(extensionOf(address)).toBe(extension);
});

describe('downloadFile', () => {
  const url = 'videos/a.mp4';
  // Built the same way as in `fetchOnce`: the hash is taken of the full address, the extension is
  // put behind it.
  const file = `${files.documentDirectory}${md5(`${QINIU_URL}${url}`)}.mp4`;

  it('brings a file once, and finds it afterwards', async () => {
    const progressCallback = jest.fn();
    const answer = { tempFilePath: file, statusCode: 200, errMsg: 'downloadFile:ok' };
    await expect(downloadFile({ url, progressCallback })).resolves.toEqual(answer);
    // The first call left both file and marker in `stored`, so this one is answered without a
    // transfer.
    await expect(downloadFile({ url })).resolves.toEqual(answer);
    expect(files.download).toHaveBeenCalledTimes(1);
    expect(progressCallback.mock.calls).toEqual([
      [{ totalBytesWritten: 1, totalBytesExpectedToWrite: 8, progress: 12.5 }],
    ]);
  });

  // Both calls begin in the same tick, so the second finds the entry of the first in `running` and
  // joins its followers before any progress is reported.
  it('shares a running download, and tells its progress to both', async () => {
    const followers = [jest.fn(), jest.fn()];
    const [one, other] = await Promise.all(
      followers.map((progressCallback) => downloadFile({ url, progressCallback })),
    );
    expect(one).toEqual(other);
    expect(files.download).toHaveBeenCalledTimes(1);
    followers.forEach((follower) => expect(follower).toHaveBeenCalledTimes(1));
  });

  it('does not take the rest of a broken download for the file', async () => {
    // A file without a marker counts as broken, so the first call downloads in spite of it.
    stored.add(file);
    await downloadFile({ url });
    // The file was cleaned away, its marker was not, and the next download breaks with the app.
    stored.delete(file);
    // Leaves a file behind and then fails, as an interrupted transfer would. If the old marker
    // were still there, the next call would take this remainder for the whole file.
    jest.mocked(files.download).mockImplementationOnce(async (_, uri) => {
      stored.add(uri);
      throw new Error('app ended');
    });
    await expect(downloadFile({ url })).resolves.toMatchObject({
      statusCode: 500,
      errMsg: 'downloadFile:fail',
      message: 'Error: app ended',
    });
    await downloadFile({ url });
    // One for the unmarked file, one that broke, and one more because the broken one left no
    // marker.
    expect(files.download).toHaveBeenCalledTimes(3);
  });

  // A broken transfer resolves with status 500, but a missing address rejects before anything is
  // started.
  it('fails without an address', async () => {
    await expect(downloadFile({ url: '' })).rejects.toThrow();
  });
});

describe('saveImageToPhotosAlbum', () => {
  // Answers one microtask after the dialog is requested, so the serving callback has returned by
  // then. The returned function ends the serving.
  const answerDialog = (answer: 'confirm' | 'cancel') =>
    dialogs.serve(() => void Promise.resolve().then(dialogs[answer]));

  // In the first row the app's own question is declined, so the phone's "granted" never counts. In
  // the last row the permission is already decided, so no dialog opens and its "cancel" has no
  // effect.
  it.each([
    ['undetermined', 'cancel', 'granted', '请授权权限保存到相册'],
    ['undetermined', 'confirm', 'denied', '授权失败'],
    ['undetermined', 'confirm', 'granted', 'saveImageToPhotosAlbum:ok'],
    ['granted', 'cancel', 'granted', 'saveImageToPhotosAlbum:ok'],
  ] as const)(
    'with permission %s, "%s" to the app and %s by the phone: %s',
    async (status, answer, granted, errMsg) => {
      jest.spyOn(photoLibrary, 'status').mockResolvedValue(status);
      jest.spyOn(photoLibrary, 'request').mockResolvedValue(granted);
      const save = jest.spyOn(photoLibrary, 'save').mockResolvedValue();
      const stop = answerDialog(answer);
      await expect(saveImageToPhotosAlbum({ filePath: 'a/b' })).resolves.toEqual({ errMsg });
      stop();
      expect(save).toHaveBeenCalledTimes(errMsg.endsWith(':ok') ? 1 : 0);
      // The path `a/b` has no extension, so the name is the time in digits with `.jpg` as the
      // fallback.
      if (errMsg.endsWith(':ok'))
        expect(save).toHaveBeenCalledWith(expect.stringMatching(/\/\d+\.jpg$/), 'Download');
    },
  );

  it('tells when the album did not take it', async () => {
    jest.spyOn(photoLibrary, 'status').mockResolvedValue('granted');
    jest.spyOn(photoLibrary, 'request').mockResolvedValue('granted');
    jest.spyOn(photoLibrary, 'save').mockRejectedValue(new Error('full'));
    await expect(saveImageToPhotosAlbum({ filePath: 'a.png' })).resolves.toEqual({
      errMsg: 'saveImageToPhotosAlbum:fail',
    });
  });
});

describe('saveMedia', () => {
  const texts = { refused: '请授权', saved: '已保存' };
  // Collects toasts and dialog contents alike, so comparing it with one text also proves that the
  // user is told exactly once.
  const shown: string[] = [];
  let stop: () => void;
  beforeEach(() => {
    shown.length = 0;
    jest.spyOn(toast, 'hide').mockImplementation(() => {});
    jest.spyOn(toast, 'show').mockImplementation((text) => {
      shown.push(text as string);
      return {} as ToastHandle;
    });
    // Confirms by itself, because `saveMedia` waits for its notice to be closed before it returns.
    stop = dialogs.serve((request) => {
      shown.push(request!.content!);
      void Promise.resolve().then(dialogs.confirm);
    });
  });
  afterEach(() => stop());

  it.each([
    ['denied', 'empty', '请授权', false],
    ['granted', 'empty', '已保存', true],
    ['granted', 'full', '保存失败', false],
  ] as const)(
    'with permission %s and an album that is %s: "%s"',
    async (permission, album, text, isSaved) => {
      jest.spyOn(photoLibrary, 'request').mockResolvedValue(permission);
      const save = jest.spyOn(photoLibrary, 'save').mockImplementation(async () => {
        if (album === 'full') throw new Error(album);
      });
      const onProgress = jest.fn();
      // The query has a slash in it: were it not cut off first, the name would be `c`. What
      // remains, `..%2Fa%20b.mp4`, becomes `.._2Fa_20b.mp4` behind a random prefix.
      await expect(saveMedia('https://cdn.example/..%2Fa%20b.mp4?x=/c', texts, onProgress)).resolves.toBe(
        isSaved,
      );
      expect(shown).toEqual([text]);
      // The album has its own copy.
      expect(stored.size).toBe(0);
      // Without permission nothing is downloaded either, so there is no progress to check and the
      // case ends here.
      if (permission === 'denied') return expect(save).not.toHaveBeenCalled();
      expect(save).toHaveBeenCalledWith(expect.stringMatching(/\/[a-z0-9]+_\.\._2Fa_20b\.mp4$/), 'Download');
      expect(onProgress).toHaveBeenCalledWith(13);
    },
  );
});
