/** What the buffet pages take where the server's settings leave it open; grams, but for the ruler's gap. */
const usual = {
  /** Smallest and largest portion. */
  startValue: 10,
  endValue: 20,
  /** Between the ruler's ticks, in design units. */
  marginRight: 40,
  /** Limits of a feeder that has none yet: a day's most food, and what is left in the bowl when a portion falls. */
  maxWight: 500,
  minWight: 10,
  /** The latter can be chosen from here to there. */
  remain_min: 5,
  remian_max: 20,
};
export type RuleValue = typeof usual;

export function ruleOf(settings: Partial<RuleValue> | null | undefined): RuleValue {
  const given = Object.entries(settings ?? {}).filter(([, value]) => value);
  return { ...usual, ...(Object.fromEntries(given) as Partial<RuleValue>) };
}
