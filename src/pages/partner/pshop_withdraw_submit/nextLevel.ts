import { type PartnerLevel, type ServiceAgency } from '#/records';

export interface NextLevel {
  level: number;
  /** Percent. */
  pshop_rate: number;
  /** What the pending pool would be worth there, in cents. */
  balance: number;
}

/** The level after the agency's own; nothing for those at the top. */
export function nextLevelOf({ data }: ServiceAgency, levels: PartnerLevel[]): NextLevel | undefined {
  const next = levels.find(({ data: { level } }) => level === data.level + 1)?.data;
  if (!next || !data.pshop_rate) return undefined;
  const whole = Math.round((data.balance * 100) / data.pshop_rate);
  return {
    level: next.level,
    pshop_rate: next.pshop_rate,
    balance: Math.round((whole * next.pshop_rate) / 100),
  };
}
