import { group, text } from '../../functions/registry';
import { sendCode } from '../codes';
import { forPhones } from '../phones';

export const verificationCode = group({
  send_verify_code: forPhones({ mobile: text }, ({ mobile }) => sendCode(mobile)),
});
