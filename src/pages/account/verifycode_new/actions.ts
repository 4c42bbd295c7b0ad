import { type Member } from '#/records';
import { codeForm, codeFormState, type CodeFormState } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Action } from '#/runtime/store';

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

  let member: Member | null | undefined;
  async function onShow() {
    if (await checkNetStatus()) member = (await signedInMember('操作异常,返回上一页')) ?? member;
  }

  /** The code that is on its way belongs to the number as it stands. */
  function setNumber(action: Action<CodeFormState>, payload: Parameters<typeof form.setNumber>[1]) {
    if (!action.state.sending) form.setNumber(action, payload);
  }

  const bindNumber = singleFlight(async ({ state: { username: mobile, code } }: Action<CodeFormState>) => {
    if (!code) return alert('提示', '请填写验证码！');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() => post('psiteuser/bind_mobile', { code, mobile, auto_unbind: true }));
    if (reportRefusal(reply)) return;
    if (member) await request('member.update', { id: member.id, formData: { mobile } });
    toast('手机号修改成功');
    openPage('account_security');
  });

  return {
    actions: {
      onCreateState,
      onShow,
      func12: form.sendCode,
      func13: setNumber,
      func14: form.setCode,
      func15: form.clearNumber,
      func16: bindNumber,
      func18: form.pickRange,
      func21: form.setFocus,
    },
  };
}
