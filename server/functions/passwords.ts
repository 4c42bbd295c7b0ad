import { isProved, useUpProof } from '../api/provedNumbers';
import { accountOfMobile, memberOf } from '../base/accounts';
import { forAnyone, type Functions, maybe, Refusal, refusals, text } from '../base/registry';
import { type Siteuser, siteusers } from '../records';
import { hashPassword } from '../base/secrets';
import { ownProfile } from './accounts';

/** 6 to 18 characters, letters and digits among them. */
const PASSWORD = /^(?=.*[a-z])(?=.*\d).{6,18}$/i;

export function choosePassword(siteuser: Siteuser, password: string): void {
  if (!PASSWORD.test(password)) throw new Refusal('密码需为6-18位，且同时包含字母和数字');
  siteusers.update(siteuser, { hidden: { password: hashPassword(password), password_chosen: true } });
}

/** The number that a member without a password has to prove before choosing one. */
export function numberForFirstPassword(siteuser: Siteuser | null): string {
  if (!siteuser) throw new Refusal(refusals.signedOut);
  if (siteuser.hidden.password_chosen) throw new Refusal('已设置过密码，请使用修改密码');
  if (!siteuser.data.mobile) throw new Refusal('请先绑定手机号');
  return siteuser.data.mobile;
}

export const passwordFunctions = {
  /** Sets the password of the account with this number; without one, the first password of the signed-in member. */
  'member.update_pwd': forAnyone(
    { password: text, username: maybe(text) },
    ({ password, username }, { installation, siteuser }) => {
      const mobile = username ?? numberForFirstPassword(siteuser);
      if (!installation || !isProved(installation, mobile, 'password')) throw new Refusal('请先验证手机号');
      const account = accountOfMobile(mobile);
      if (!account) throw new Refusal('该手机号未注册');
      choosePassword(account, password);
      useUpProof(installation, mobile);
      return { member: ownProfile(memberOf(account)!, account) };
    },
  ),
} satisfies Functions;
