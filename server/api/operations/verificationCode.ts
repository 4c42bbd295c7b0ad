import { type Group, maybe, oneOf, Refusal, text } from '../../base/registry';
import { numberForFirstPassword } from '../../functions/passwords';
import { type CodePurpose } from '../../records';
import { purposeOf, sendCode, WRONG_CODE } from '../codes';
import { forPhones } from '../phones';
import { proveNumber } from '../provedNumbers';
import { numberToRelease } from './siteuser';

/** Codes for the other purposes are used up at once by what they are for. */
const PROVABLE: CodePurpose[] = ['password', 'staff', 'any'];

export const verificationCode: Group = {
  'post/verification_code/send_verify_code': forPhones(
    { mobile: text, purpose: maybe(oneOf('recovery', 'firstPassword', 'unbind')) },
    ({ mobile, purpose }, phone) => {
      const own = {
        firstPassword: () => numberForFirstPassword(phone.siteuser),
        unbind: () => numberToRelease(phone),
        recovery: () => mobile,
      };
      if (purpose && mobile !== own[purpose]()) throw new Refusal('请使用已绑定的手机号验证');
      sendCode(mobile, purpose && (purpose === 'unbind' ? 'number' : 'password'));
    },
  ),

  /** The phone may then do once what the code was asked for. The code stays good until it has. */
  'post/verification_code/verify_code': forPhones(
    { mobile: text, verification: text },
    ({ mobile, verification }, { installation }) => {
      const purpose = purposeOf(mobile, verification);
      if (!installation || !purpose || !PROVABLE.includes(purpose))
        return { correct: false, message: WRONG_CODE };
      proveNumber(installation, mobile, purpose);
      return { correct: true };
    },
  ),
};
