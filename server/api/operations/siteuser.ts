import { accountOfMobile } from '../../base/accounts';
import { type Group, maybe, oneOf, Refusal, refusals, text, truth } from '../../base/registry';
import { isPassword } from '../../base/secrets';
import { choosePassword } from '../../functions/passwords';
import { siteusers } from '../../records';
import { purposeOf, sendCode, takeCode, voidCode } from '../codes';
import { type Phone } from '../installations';
import { forPhones } from '../phones';

/** Who is signed in; these operations are for nobody else. */
function userOf({ siteuser }: Phone) {
  if (!siteuser) throw new Refusal(refusals.signedOut);
  return siteuser;
}

/** How somebody signs in, changed by themselves. */
export const siteuser: Group = {
  /** Without a purpose the code ties the number to an account. */
  'post/psiteuser/send_token': forPhones(
    { mobile: text, purpose: maybe(oneOf('staff')) },
    ({ mobile, purpose }) => sendCode(mobile, purpose ? 'staff' : 'number'),
  ),

  'post/company_account/send_siteuser_bind_token': forPhones({ mobile: text }, ({ mobile }) =>
    sendCode(mobile, 'number'),
  ),

  'post/psiteuser/bind_mobile': forPhones(
    { code: text, mobile: text, auto_unbind: maybe(truth) },
    ({ code, mobile, auto_unbind }, phone) => {
      const user = userOf(phone);
      takeCode(mobile, code, 'number');
      const holder = accountOfMobile(mobile);
      if (holder && holder !== user) {
        if (!auto_unbind) throw new Refusal('该手机号已绑定其他账号');
        siteusers.update(holder, { data: { mobile: null } });
      }
      siteusers.update(user, { data: { mobile } });
      phone.hasOldRecords = true;
    },
  ),

  /** The code is one that the bound number was sent. */
  'post/psiteuser/unbind_mobile': forPhones({ code: text }, ({ code }, phone) => {
    const user = userOf(phone);
    if (!user.data.mobile) throw new Refusal('未绑定手机号');
    takeCode(user.data.mobile, code, 'number');
    siteusers.update(user, { data: { mobile: null } });
    phone.hasOldRecords = true;
  }),

  /** It does not tell whether a number has an account. */
  'post/company_account/reset_password_by_mobile': forPhones(
    { mobile: text, code: text, password1: text, password2: text },
    ({ mobile, code, password1, password2 }) => {
      const account = accountOfMobile(mobile);
      if (password1 !== password2 || purposeOf(mobile, code) !== 'password' || !account)
        throw new Refusal('修改失败，请确认密码输入一致和验证码正确');
      choosePassword(account, password1);
      voidCode(mobile);
    },
  ),

  'post/psiteuser/set_password': forPhones(
    { password: text, password1: text, password2: text },
    ({ password, password1, password2 }, phone) => {
      const user = userOf(phone);
      if (!isPassword(password, user.hidden.password)) throw new Refusal('旧密码错误');
      if (password1 !== password2) throw new Refusal('两次密码不一致');
      choosePassword(user, password1);
    },
  ),
};
