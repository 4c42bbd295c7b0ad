import { type Group, text } from '../../functions/registry';
import { sendCode } from '../codes';
import { forPhones } from '../phones';

export const verificationCode: Group = {
  'post/verification_code/send_verify_code': forPhones({ mobile: text }, ({ mobile }) => sendCode(mobile)),
};
