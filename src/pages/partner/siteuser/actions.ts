import { isElevenDigits, isUnanswered, type Reply } from '#/records';
import { type CodeFormState, codeFormState, MAYBE_CHANGED } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { getQstoreState, type Siteuser } from '#/services/stored';

/** Part of the state of pages that change how the signed-in user signs in. */
export interface SiteuserState extends CodeFormState {
  siteuser: Siteuser | null;
}

/** The user's own number stands in the field to begin with. */
export function siteuserState(): SiteuserState {
  const siteuser = getQstoreState()?.siteuser ?? null;
  return { ...codeFormState, siteuser, username: siteuser?.mobile ?? '' };
}

/** True when a change by code was refused; the user has then been told why. */
export function reportRefusedChange<S>(
  context: PageContext<S>,
  reply: Reply,
  unexplained = '操作错误！',
): boolean {
  if (reply.status !== 'error') return false;
  const content = isUnanswered(reply) ? MAYBE_CHANGED : reply.message || unexplained;
  void pageActions(context).alert('提示', content, '确认');
  return true;
}

/** Has a code sent, but only to what can be a mobile number. */
export function codeSender<S extends SiteuserState>(
  context: PageContext<S>,
  sendCode: () => Promise<unknown>,
) {
  const { alert } = pageActions(context);
  return () =>
    isElevenDigits(context.store.state.username) ? sendCode() : alert('提示', '请输入正确的手机号');
}
