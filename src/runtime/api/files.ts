/*
 * Brings remote files onto the phone and puts pictures and videos into its album. `downloadFile`
 * keeps what it brings: calls for one address share a running transfer through `running`, and
 * later ones find the file with its marker on disk. The two album functions settle the permission
 * first, then download under a fresh name, hand the file over and remove it. `saveMedia` tells the
 * user the outcome itself, while `saveImageToPhotosAlbum` leaves that to its caller through
 * `errMsg`.
 */
import { qiniu } from '#/kit/formatters';
import { files } from '#/platform/files';
import { photoLibrary } from '#/platform/photoLibrary';

import { notice, showModal, showToast } from './dialogs';
import { ok, type PageApiResult } from './result';

/** Extension of a file address, with its point; empty when its last path segment has none. */
export function extensionOf(address: string): string {
  // The host goes first, or the ending of a bare host name would pass for an extension; then query
  // and fragment, so `/a/photo.JPEG?w=60.0` becomes `/a/photo.JPEG`.
  const path = address.replace(/^\w+:\/\/[^/]*/, '').replace(/[?#].*$/s, '');
  // Something other than a slash must stand before the point, so `/.hidden` has no extension.
  // Upper and lower case are kept.
  return /[^/](\.[a-z0-9]{1,8})$/i.exec(path)?.[1] ?? '';
}

type OnProgress = (report: {
  totalBytesWritten: number;
  totalBytesExpectedToWrite: number;
  /** Percent, not rounded. */
  progress: number;
}) => void;

/**
 * Status 200 comes with `tempFilePath`, status 500 with `message`.
 */
export interface DownloadResult extends PageApiResult {
  statusCode: number;
  tempFilePath?: string;
  message?: string;
}

/** Running downloads by address, with everybody who follows them. */
const running = new Map<string, { result: Promise<DownloadResult>; followers: Set<OnProgress> }>();

/** Brings a file onto the phone once; later calls for the same address find it there. */
export async function downloadFile({
  url,
  progressCallback,
}: {
  url: string;
  progressCallback?: OnProgress;
}): Promise<DownloadResult> {
  const address = qiniu(url);
  if (!address) throw new Error('downloadFile: no address');

  let download = running.get(address);
  if (!download) {
    const followers = new Set<OnProgress>();
    // The entry goes after a failure too, so the next call can try again. The removal runs in a
    // later microtask at the earliest, after the entry has been set below.
    const result = fetchOnce(address, followers).finally(() => running.delete(address));
    download = { result, followers };
    running.set(address, download);
  }
  // Whoever joins late gets only the reports still to come; the same function passed twice is
  // called once per report.
  if (progressCallback) download.followers.add(progressCallback);
  return download.result;
}

/**
 * A failed transfer is returned as status 500 and not thrown, so all who share the download get
 * the same answer.
 */
async function fetchOnce(address: string, followers: Set<OnProgress>): Promise<DownloadResult> {
  const { md5 } = await import('#/kit/digest');
  const name = files.documentDirectory + md5(address);
  const fileUri = name + extensionOf(address);
  // Written after the file is whole: without it a file is the rest of a broken download.
  const marker = `${name}.success`;
  const log = (...values: unknown[]) =>
    console.log(`downloadFile: url=${address} fileUri=${fileUri}`, ...values);
  const done = async () => ({
    tempFilePath: await files.toLoadable(fileUri),
    statusCode: 200,
    ...ok('downloadFile'),
  });

  try {
    const [hasFile, hasMarker] = await Promise.all([files.exists(fileUri), files.exists(marker)]);
    if (hasFile && hasMarker) {
      log('hit cache');
      return await done();
    }
    // Must go before the transfer starts: if the app ended halfway, the partial file next to the
    // old marker would count as whole.
    if (hasMarker) await files.remove(marker);
    log('...');
    await files.download(address, fileUri, (written, expected) => {
      // Without a known size the percentage stays 0, as a division by zero would give no usable
      // number.
      const progress = expected > 0 ? (written / expected) * 100 : 0;
      log(`progress=${progress}`);
      const report = { totalBytesWritten: written, totalBytesExpectedToWrite: expected, progress };
      followers.forEach((follow) => follow(report));
    });
    await files.writeText(marker, 'success');
    log('done');
    return await done();
  } catch (error) {
    log('error=', error);
    return { message: String(error), statusCode: 500, errMsg: 'downloadFile:fail' };
  }
}

const ALBUM = 'Download';

async function saveToAlbum(
  address: string,
  fileName: string,
  onProgress?: (written: number, expected: number) => void,
): Promise<void> {
  // Outside the `try`: when the download fails there is no `uri` to remove, and the error goes
  // straight to the caller.
  const uri = await files.download(address, files.documentDirectory + fileName, onProgress);
  try {
    await photoLibrary.save(uri, ALBUM);
  } finally {
    // Also runs when the album refuses the file; that error still reaches the caller afterwards.
    await files.remove(uri);
  }
}

/**
 * Puts a picture or a video into the phone's album, and tells the user how it went. Returns whether the album has it.
 * `onProgress` gets whole percents.
 */
export async function saveMedia(
  address: string,
  texts: { refused: string; saved: string },
  onProgress?: (percent: number) => void,
): Promise<boolean> {
  if ((await photoLibrary.request()) !== 'granted') {
    await showModal(notice('提示', texts.refused));
    return false;
  }
  // The query is cut first, since a slash in it would move the last segment.
  // `/a/my%20clip.mp4?x=/c` gives `my_20clip.mp4`. The pattern matches even an empty segment, so
  // the `!` holds.
  const name = /[^/]*$/.exec(address.replace(/[?#].*$/s, ''))![0].replace(/[^\w.-]/g, '_');
  try {
    // The random prefix keeps two saves of the same name from writing to one file.
    await saveToAlbum(
      qiniu(address),
      `${Math.random().toString(36).slice(2)}_${name}`,
      (written, expected) => {
        if (expected > 0) onProgress?.(Math.round((written / expected) * 100));
      },
    );
  } catch (error) {
    console.error('saveMedia', address, error);
    showToast({ title: '保存失败' });
    return false;
  }
  showToast({ title: texts.saved });
  return true;
}

/** Resolves once the album holds the picture. */
export async function saveImageToPhotosAlbum({ filePath }: { filePath: string }): Promise<PageApiResult> {
  const address = qiniu(filePath);
  const fileName = `${Date.now()}${extensionOf(address) || '.jpg'}`;
  console.log('saveImageToPhotosAlbum', address, fileName);

  // Explains before the phone's own question, and only while that is undecided. After a "no" here
  // the phone is not asked, so a later call can explain again.
  if ((await photoLibrary.status()) === 'undetermined') {
    const { confirm } = await showModal({
      title: '权限提示',
      content: '是否允许 App 保存照片到相册？',
      showCancel: true,
      cancelText: '取消',
      confirmText: '允许',
      styleType: 'wechat',
    });
    if (!confirm) return { errMsg: '请授权权限保存到相册' };
  }
  if ((await photoLibrary.request()) !== 'granted') return { errMsg: '授权失败' };

  try {
    await saveToAlbum(address, fileName);
    return ok('saveImageToPhotosAlbum');
  } catch (error) {
    console.error('saveImageToPhotosAlbum', error);
    return { errMsg: 'saveImageToPhotosAlbum:fail' };
  }
}
