import { filters } from '#/kit/formatters';
import { androidPermissions } from '#/platform/androidPermissions';
import { opener } from '#/platform/opener';
import { type Rationale } from '#/platform/types';
import { wechat } from '#/platform/wechat';
import { siteuserLogout } from '#/services/launch';
import { callLaunchSlot } from '#/services/launchRoutine';
import { getInstallation, getQstoreState } from '#/services/stored';
import { uploadFile } from '#/services/uploads';

import { ok, type PageApiResult } from './result';

/** The app shell says what this starts; pages ask for it once they find the network up. */
export const launchApp = callLaunchSlot;

/** Id of the signed-in user, or nothing. */
export function getLoginSiteuserId(): number | undefined {
  return getInstallation()?.siteuser_token ? getQstoreState()?.siteuser?.id : undefined;
}

export async function logout() {
  return (await siteuserLogout())
    ? { status: 'success', message: '退出登录成功' }
    : { status: 'error', message: '退出登录失败' };
}

type UploadArguments = Parameters<typeof uploadFile>;
export const uploadFileToOSS = ({
  file,
  provider = 'default',
  callback,
}: {
  file: UploadArguments[0];
  provider?: string;
  callback?: UploadArguments[3];
}) => uploadFile(file, provider, undefined, callback);

export function openURL({ url }: { url: string }): void {
  opener.openUrl(url).catch((error) => console.error('openURL', error));
}

export function makePhoneCall({ phoneNumber }: { phoneNumber?: string }): PageApiResult {
  if (!phoneNumber) return { errMsg: 'makePhoneCall:fail parameter error' };
  openURL({ url: `tel:${phoneNumber}` });
  return ok('makePhoneCall');
}

export const openCustomerServiceChat = (...values: unknown[]) => wechat.openCustomerServiceChat(...values);

/** `status` is the answer for one permission, or a record of answers for several joined by ",". */
export async function requestAndroidPermission(names: string, rationale?: Rationale) {
  const list = names.split(',');
  const answers = await androidPermissions.request(list, rationale);
  return { status: list.length > 1 ? answers : answers[names] };
}

export const getPlatformPx = filters.pm;
export const RAF = (callback: (time: number) => void) => requestAnimationFrame(callback);
export const CAF = (id: number) => cancelAnimationFrame(id);

/** No last link is held. */
export const getLastHref = () => ({ url: null, path: null, search: null, query: {} });
export const clearLastHref = () => {};

interface EditorNode {
  type?: string;
  text?: string;
  children?: EditorNode[];
}
const textsOf = (node: EditorNode): string =>
  (node.type === 'text' ? (node.text ?? '') : '') + (node.children ?? []).map(textsOf).join('');

/** Whether a rich text is a document of the editor, and not HTML. */
export const isEditorDocument = (text: string) =>
  text.startsWith('{') && text.includes('"ilexical"') && text.includes('"editorState"');

/** Plain text of HTML, or of a document of the rich-text editor. */
export function richtextToText(text: string): string {
  if (text && isEditorDocument(text)) {
    const { editorState } = JSON.parse(text) as { editorState: { root: EditorNode } };
    return textsOf(editorState.root);
  }
  return filters.htmlToText(text);
}

/** A throw becomes a result; a promise that the function returns is followed as it is. */
export async function asPromiseNoReject<Argument, Answer>(
  run: (argument: Argument) => Answer,
  argument: Argument,
): Promise<Awaited<Answer> | PageApiResult> {
  let answer: Answer;
  try {
    answer = run(argument);
  } catch (error) {
    return { errMsg: `asPromiseNoReject:fail ${String(error)}` };
  }
  return await answer;
}
