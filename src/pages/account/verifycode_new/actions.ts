import { isUnanswered } from '#/records';
import { codeForm, codeFormState, type CodeFormState, MAYBE_CHANGED } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export function workflowStoreOptionsFactory(context: PageContext<CodeFormState>) {
  const {
    alert,
    checkNetStatus,
    openPage,
    post,
    reportRefusal,
    request,
    signedInMember,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const form = codeForm(context, 'psiteuser/send_token');

  const onCreateState = () => ({ ...codeFormState });

  async function onShow() {
    if (await checkNetStatus()) await signedInMember('操作异常,返回上一页');
  }

  /** The code that is on its way belongs to the number as it stands. */
  function setNumber(action: StoreAction<CodeFormState>, payload: Parameters<typeof form.setNumber>[1]) {
    if (!action.state.sending) form.setNumber(action, payload);
  }

  /** The number that the account has by now. Its code has served, so a second try goes on from there. */
  let bound = '';

  async function bind(mobile: string, code: string) {
    if (mobile !== bound) {
      const reply = await post('psiteuser/bind_mobile', { code, mobile, auto_unbind: true });
      if (reply.status === 'error') return reply;
      bound = mobile;
    }
    const profile = await request('member.get_create_member');
    if (profile.status === 'error') return profile;
    return request('member.update', { id: profile.object.id, formData: { mobile } });
  }

  const bindNumber = singleFlight(
    async ({ state: { username: mobile, code } }: StoreAction<CodeFormState>) => {
      if (!code) return alert('提示', '请填写验证码！');
      if (!(await checkNetStatus())) return;
      const reply = await withLoading(() => bind(mobile, code));
      if (mobile !== bound && isUnanswered(reply)) return alert('提示', MAYBE_CHANGED);
      if (reportRefusal(reply)) return;
      toast('手机号修改成功');
      openPage('account_security');
    },
  );

  return {
    actions: {
      onCreateState,
      onShow,
      func12: form.sendCode,
      func13: setNumber,
      func14: form.keepCode,
      func15: form.clearNumber,
      func16: bindNumber,
      func18: form.pickRange,
      func21: form.setFocus,
    },
  };
}
