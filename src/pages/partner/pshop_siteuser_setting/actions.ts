/*
 * Loads the signed-in user's record and lets picture and nickname be edited apart from it. Showing
 * the page reloads the record, and the form follows it unless it holds unsaved edits. Saving sends
 * the form, writes it into the known record and then runs the same reload, so the form ends up
 * with what the server stored.
 */
import { type Member, type MemberData } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, dataState, type DataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

type Profile = Pick<MemberData, 'avatar' | 'nickname'>;

export interface State extends DataState<{ object: Member }> {
  isLogin: boolean;
  /** As the user wants it; the server learns of it with "保存". */
  formData: Profile;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    checkNetStatus,
    checkUploads,
    keep,
    openPage,
    reportRefusal,
    request,
    showLateChange,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const load = dataLoad(context, () => request('member_web.get_create_member'));

  const onCreateState = (): State => ({
    ...dataState(),
    isLogin: Boolean(context.getLoginSiteuserId()),
    formData: { avatar: '', nickname: '' },
  });

  async function onShow({ state, patch }: Action) {
    const isLogin = Boolean(context.getLoginSiteuserId());
    patch({ isLogin });
    // Dropping the record also lets the next user's load overwrite the form, since nothing known
    // is left to compare with.
    if (!isLogin) return patch({ data: null });
    // Taken before the load, because edits are told by comparing the form with the record it was
    // filled from.
    const known = state.data?.object?.data;
    await load({ state });
    const { data, formData } = state;
    // What was changed and not saved stays.
    if (
      !data?.object ||
      (known && (known.avatar !== formData.avatar || known.nickname !== formData.nickname))
    )
      return;
    const { avatar, nickname } = data.object.data;
    patch({ formData: { avatar, nickname } });
  }

  const save = singleFlight(async (action: Action) => {
    const { data, formData } = action.state;
    if (!data || !checkUploads() || !(await checkNetStatus())) return;
    const { role_uuid, siteuser_id } = data.object.data;
    // A copy, so that later edits to the form cannot get into the record as if they had been sent.
    const sent = { ...formData };
    const reply = await withLoading(() =>
      request('member_admin.update_member', { ...sent, role_uuid, siteuser_id }),
    );
    if (reportRefusal(reply)) return;
    toast('保存成功');
    showLateChange();
    // Without this the reload would take the saved name for an unsaved edit. After a change from
    // 陈店长 to 老陈 record and form both say 老陈, and the server's answer is accepted.
    Object.assign(data.object.data, sent);
    await onShow(action);
  });

  return {
    actions: {
      onCreateState,
      onShow,
      func4: save,
      func5: () => openPage('pshop_siteuser_password'),
      func6: () => context.app.wxGotoLogin(),
      func7: keep('state.formData.nickname'),
      func8: () => openPage('account_security'),
    },
  };
}
