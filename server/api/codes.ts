import { randomInt } from 'node:crypto';

import { Refusal } from '../base/registry';
import { serverSettings } from '../base/settings';
import { type CodePurpose } from '../records';

const MINUTE = 60_000;
const LIFETIME = 5 * MINUTE;
const MAX_TRIES = 5;
const WINDOW = 10 * MINUTE;

interface SentCode {
  mobile: string;
  code: string;
  sent: number;
}

/**
 * Verification codes live here and nowhere else: not on disk, not in a log. The bench's inbox is the only place
 * that shows them.
 */
const valid = new Map<string, SentCode & { purpose: CodePurpose; tries: number }>();
let sentLately: SentCode[] = [];

export const WRONG_CODE = '验证码错误或已过期';

/** What the phones of this world were sent lately, newest first. */
export const inbox = () =>
  sentLately.map(({ mobile, code, sent }) => ({ mobile, code, sent: new Date(sent).toISOString() }));

export function sendCode(mobile: string, purpose: CodePurpose = 'any'): void {
  if (!/^1\d{10}$/.test(mobile)) throw new Refusal('手机号格式错误');
  const now = Date.now();
  sentLately = sentLately.filter(({ sent }) => sent > now - WINDOW);
  if (sentLately.filter((message) => message.mobile === mobile).length >= serverSettings.codesInTenMinutes)
    throw new Refusal('验证码发送过于频繁，请稍后再试');
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const message = { mobile, code, sent: now };
  valid.set(mobile, { ...message, purpose, tries: 0 });
  sentLately = [message, ...sentLately];
}

/** Tries a code, and returns what it is good for; the fifth wrong try voids it. */
export function purposeOf(mobile: string, code: string): CodePurpose | null {
  const kept = valid.get(mobile);
  if (!kept) return null;
  if (kept.sent + LIFETIME <= Date.now()) {
    valid.delete(mobile);
    return null;
  }
  if (kept.code === code) return kept.purpose;
  kept.tries += 1;
  if (kept.tries >= MAX_TRIES) valid.delete(mobile);
  return null;
}

export const serves = (purpose: CodePurpose | null, wanted: CodePurpose) =>
  purpose === 'any' || purpose === wanted;

/** Uses the code up, or refuses. */
export function takeCode(mobile: string, code: string, wanted: CodePurpose): void {
  if (!serves(purposeOf(mobile, code), wanted)) throw new Refusal(WRONG_CODE);
  voidCode(mobile);
}

export const voidCode = (mobile: string) => void valid.delete(mobile);
