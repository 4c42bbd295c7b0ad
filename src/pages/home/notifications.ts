import { saveMedia } from '#/runtime/api/files';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { type Action, type State } from './state';

const storagePermissions = [
  ['android.permission.WRITE_EXTERNAL_STORAGE', '请授予文件写入权限'],
  ['android.permission.READ_EXTERNAL_STORAGE', '请授予文件读取权限'],
] as const;

/** What push notifications bring along. */
export function notificationActions(context: PageContext<State>) {
  const { alert } = pageActions(context);

  /** A video goes into the phone's album. */
  async function saveVideoFromPush(
    _: Action,
    { data }: ActionPayload<{ info?: { customMessage?: string } }>,
  ) {
    const address = data.info?.customMessage;
    if (!address) return;
    for (const [permission, refusal] of storagePermissions) {
      const { status } = await context.requestAndroidPermission(permission);
      if (status !== 'granted') return void alert('提示', refusal);
    }
    await saveMedia(address, { refused: '请授予相册写入权限', saved: '视频保存至本地' });
  }

  function openPushLink(_: Action, { data }: ActionPayload<{ customData?: { lumhref?: string } }>) {
    if (data.customData?.lumhref) context.goToHref(data.customData.lumhref);
  }

  return { saveVideoFromPush, openPushLink };
}
