import { documentViewer } from '#/platform/documentViewer';
import { files } from '#/platform/files';

import { downloadFile } from './files';
import { ok, type PageApiResult } from './result';

/** Shows a downloaded file, or the one at a web address, in the app that reads its kind. */
async function openDocument({ filePath }: { filePath: string }): Promise<PageApiResult> {
  try {
    if (!/^(https?|blob):/.test(filePath) && !filePath.startsWith(files.documentDirectory)) {
      throw new Error('Neither a web address nor a file of the app.');
    }
    await documentViewer.open(filePath);
    return ok('openDocument');
  } catch (error) {
    console.error('openDocument', filePath, error);
    return { errMsg: 'openDocument:fail' };
  }
}

/** The part of the mini-program interface that needs no page. */
export const wx = {
  env: { USER_DATA_PATH: files.documentDirectory.replace(/\/$/, '') },
  downloadFile,
  openDocument,
};
