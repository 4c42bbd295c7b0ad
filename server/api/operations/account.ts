/*
 * Signs people in by a code sent to their number or by a password. Neither way ties the user to
 * the installation yet: both answer with a login token, which login_by_token then redeems.
 */
import { accountOfMobile, accountOfUsername, createAccount } from '../../base/accounts';
import { type Group, Refusal, text } from '../../base/registry';
import { isPassword } from '../../base/secrets';
import { takeCode } from '../codes';
import { loginAnswer } from '../logins';
import { forPhones } from '../phones';

export const account: Group = {
  'post/capi_company_account/login_with_mobile': forPhones(
    { code: text, mobile: text },
    ({ code, mobile }, phone) => {
      // Must stay first, as the next line creates an account for a number that has none.
      takeCode(mobile, code, 'login');
      return loginAnswer(accountOfMobile(mobile) ?? createAccount({ mobile }).siteuser, phone);
    },
  ),

  'post/capi_company_account/login': forPhones(
    { username: text, password: text },
    ({ username, password }, phone) => {
      const siteuser = accountOfMobile(username) ?? accountOfUsername(username);
      // An unknown name and a wrong password get the same refusal, so the answer does not tell
      // which accounts exist.
      if (!isPassword(password, siteuser?.hidden.password ?? null) || !siteuser)
        throw new Refusal('账号与密码不匹配');
      return loginAnswer(siteuser, phone);
    },
  ),
};
