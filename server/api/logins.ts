import { Vouchers } from '../base/secrets';
import { type Siteuser } from '../records';
import { type Phone } from './installations';

/** Tokens with which a phone that has just proved who its user is signs in: once, within five minutes. */
export const loginTokens = new Vouchers<{ siteuserId: number; installationId: string }>(300_000);

export const loginAnswer = (siteuser: Siteuser, phone: Phone) => ({
  siteuser_token: loginTokens.give({ siteuserId: siteuser.id, installationId: phone.installationId }),
});
