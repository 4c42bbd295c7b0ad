import { codeForm, codeFormState, type CodeFormState } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { type ViewOf } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

/** Why a number is proved: to get a new password, or to choose a first one. */
type Purpose = 'recovery' | 'firstPassword';

/** The pages that lead to a new password: their user proves a mobile number with the code that is sent to it. */
export const numberProof = (purpose: Purpose) => (context: PageContext<CodeFormState>) => {
  const { alert, checkNetStatus, openPage, post, reportRefusal, singleFlight, toast, withLoading } =
    pageActions(context);
  const form = codeForm(context, 'verification_code/send_verify_code', purpose, '验证码发送错误');
  const isRecovery = purpose === 'recovery';
  const wrongCode = isRecovery ? '验证码错误！' : '操作错误！';

  const onCreateState = () => ({ ...codeFormState });

  const verifyCode = singleFlight(
    async ({ state: { username: mobile, code: verification } }: StoreAction<CodeFormState>) => {
      // Which number serves for a first password, the server alone says.
      if (isRecovery && mobile.length !== 11) return alert('提示', '请输入11位手机号');
      if (!verification) return alert('提示', '请填写验证码！');
      if (isRecovery && !(await checkNetStatus())) return;
      const reply = await withLoading(() =>
        post<{ correct: boolean }>('verification_code/verify_code', { mobile, verification }),
      );
      if (reportRefusal(reply, wrongCode)) return;
      if (reply.correct) openPage('reset_pwd', isRecovery ? { username: mobile } : { type: 'set' });
      else if (isRecovery) toast(wrongCode);
      else void alert('提示', reply.message || wrongCode);
    },
  );

  return {
    actions: {
      onCreateState,
      onShow: checkNetStatus,
      func12: form.sendCode,
      func14: form.pickRange,
      func15: form.setNumber,
      func16: form.keepCode,
      func19: form.clearNumber,
      func21: form.setFocus,
      func22: verifyCode,
    },
  };
};

export type Page = ViewOf<ReturnType<typeof numberProof>, () => object>;
