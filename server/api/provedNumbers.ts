import { type CodePurpose, type Installation, installations } from '../records';
import { serves, voidCode } from './codes';

const TEN_MINUTES = 600_000;

const others = ({ hidden }: Installation, mobile: string) =>
  hidden.confirmed.filter((entry) => entry.mobile !== mobile && entry.until > Date.now());

/** A phone has shown that its user was told a number's code: good for ten minutes, and for one use of that purpose. */
export function proveNumber(installation: Installation, mobile: string, purpose: CodePurpose): void {
  const entry = { mobile, purpose, until: Date.now() + TEN_MINUTES };
  installations.update(installation, { hidden: { confirmed: [...others(installation, mobile), entry] } });
}

export const isProved = (installation: Installation, mobile: string, wanted: CodePurpose): boolean =>
  installation.hidden.confirmed.some(
    ({ purpose, ...entry }) => entry.mobile === mobile && serves(purpose, wanted) && entry.until > Date.now(),
  );

/** The proof has served, and with it the code that it came from. */
export function useUpProof(installation: Installation, mobile: string): void {
  installations.update(installation, { hidden: { confirmed: others(installation, mobile) } });
  voidCode(mobile);
}
