import { LOGIN_PAGE, pageKey } from '#/config/pages';
import { isUnanswered, type Member } from '#/records';
import { MAYBE_CHANGED } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { faultOf, passwordFields, passwordState, type PasswordState } from '../passwordForm/actions';

export function workflowStoreOptionsFactory(context: PageContext<PasswordState>) {
  const { alert, checkNetStatus, confirm, reportRefusal, request, singleFlight, withLoading } =
    pageActions(context);
  const { setField, setFocus } = passwordFields(context);

  const onCreateState = (): PasswordState => ({ ...passwordState });

  /** The profile tells that the account has a password. The password itself holds without that, too. */
  async function markPassword(known?: Member) {
    const profile = known ? { object: known } : await request('member.get_create_member');
    if ('object' in profile)
      await request('member.update', { id: profile.object.id, formData: { password: true } });
  }

  const setPassword = singleFlight(async ({ state }: StoreAction<PasswordState>) => {
    const fault = faultOf(state);
    if (fault) return alert('提示', fault);
    if (!(await checkNetStatus())) return;
    // Whose password was forgotten. Without a number it is the first one of whoever is signed in.
    const { username } = context.query;
    const reply = await withLoading(async () => {
      const changed = await request('member.update_pwd', { password: state.password1, username });
      if (changed.status !== 'error') await markPassword(username ? changed.member : undefined);
      return changed;
    });
    if (isUnanswered(reply)) return alert('提示', MAYBE_CHANGED);
    if (reportRefusal(reply)) return;
    await confirm('密码修改成功');
    if (!context.isInFront()) return;
    if (username) return context.goToHref(LOGIN_PAGE);
    // Back leads to the page where this began, not to the forms that have served.
    context.goToHref(pageKey('account_security'));
    context.goToHref(pageKey('system_settings'));
  });

  return {
    actions: {
      onCreateState,
      onShow: checkNetStatus,
      func1: setPassword,
      func3: setField,
      func21: setFocus,
    },
  };
}
