import { accountOfMobile, hasWechat } from '../../base/accounts';
import { type Group, maybe, oneOf, Refusal, refusals, text, truth } from '../../base/registry';
import { isPassword } from '../../base/secrets';
import { choosePassword } from '../../functions/passwords';
import { siteusers } from '../../records';
import { purposeOf, sendCode, serves, takeCode, voidCode } from '../codes';
import { type Phone } from '../installations';
import { forPhones } from '../phones';

/** Who is signed in; these operations are for nobody else. */
function userOf({ siteuser }: Pick<Phone, 'siteuser'>) {
  if (!siteuser) throw new Refusal(refusals.signedOut);
  return siteuser;
}

/** The number of an account that can do without. */
export function numberToRelease(phone: Pick<Phone, 'siteuser'>): string {
  const user = userOf(phone);
  if (!user.data.mobile) throw new Refusal('未绑定手机号');
  if (!hasWechat(user)) throw new Refusal('该账号没有其他登录方式，不能解绑。更换手机号请前往“账号与安全”');
  return user.data.mobile;
}

/** How somebody signs in, changed by themselves. */
export const siteuser: Group = {
  'post/psiteuser/send_token': forPhones(
    { mobile: text, purpose: maybe(oneOf('staff')) },
    ({ mobile, purpose }) => sendCode(mobile, purpose),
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
        // Who has no other way in would lose the account with all that it holds, feeders and shop among it.
        if (!auto_unbind || !hasWechat(holder)) throw new Refusal('该手机号已绑定其他账号');
        siteusers.update(holder, { data: { mobile: null } });
      }
      siteusers.update(user, { data: { mobile } });
      phone.hasOldRecords = true;
    },
  ),

  /** The code is one that the bound number was sent. */
  'post/psiteuser/unbind_mobile': forPhones({ code: text }, ({ code }, phone) => {
    takeCode(numberToRelease(phone), code, 'number');
    siteusers.update(userOf(phone), { data: { mobile: null } });
    phone.hasOldRecords = true;
  }),

  /** It does not tell whether a number has an account. */
  'post/company_account/reset_password_by_mobile': forPhones(
    { mobile: text, code: text, password1: text, password2: text },
    ({ mobile, code, password1, password2 }) => {
      const account = accountOfMobile(mobile);
      if (password1 !== password2 || !serves(purposeOf(mobile, code), 'password') || !account)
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
