/*
 * Joins the groups of cloud functions into one table and lets the compiler check that the table is
 * complete. The types walk the groups, collect names without a handler and names with two, and
 * turn each into a key that faults would need. At run time faults is just an empty group.
 */
import { type FunctionName } from '#/records';

import { type Operation, tableOf } from '../base/registry';
import { accountFunctions } from './accounts';
import { configFunctions } from './config';
import { deviceFunctions } from './devices';
import { feedingFunctions } from './feeding';
import { firmwareFunctions } from './firmware';
import { liveFunctions } from './live';
import { memoFunctions } from './memos';
import { messageFunctions } from './messages';
import { onboardingFunctions } from './onboarding';
import { partnerGroups } from './partner';
import { passwordFunctions } from './passwords';
import { paymentFunctions } from './payments';
import { categoryFunctions } from './categories';
import { petFunctions } from './pets';
import { sharingFunctions } from './sharing';
import { shopFunctions } from './shop';
import { soundFunctions } from './sounds';
import { statisticsFunctions } from './statistics';
import { supportFunctions } from './support';
import { versionFunctions } from './versions';
import { videoFunctions } from './videos';

/**
 * "as const" keeps this a tuple with the exact type of each group; as a plain array, Repeated
 * could not walk it one by one.
 */
const groups = [
  accountFunctions,
  configFunctions,
  deviceFunctions,
  feedingFunctions,
  firmwareFunctions,
  liveFunctions,
  memoFunctions,
  messageFunctions,
  onboardingFunctions,
  ...partnerGroups,
  passwordFunctions,
  paymentFunctions,
  categoryFunctions,
  petFunctions,
  sharingFunctions,
  shopFunctions,
  soundFunctions,
  statisticsFunctions,
  supportFunctions,
  versionFunctions,
  videoFunctions,
] as const;

/**
 * The conditional spreads over a union of groups. A bare keyof of the union would give only the
 * names that all groups share.
 */
type NamesIn<Group> = Group extends unknown ? keyof Group & string : never;
/**
 * Before gathers the names seen so far. For groups with the names a, b and then b, c, the second
 * step meets b in Before and reports it.
 */
type Repeated<Groups, Before = never> = Groups extends readonly [infer Group, ...infer Others]
  ? (NamesIn<Group> & Before) | Repeated<Others, Before | NamesIn<Group>>
  : never;
/**
 * A template over never is never, so without a fault this leaves no key and the empty object fits.
 */
type Fault =
  | `${Exclude<FunctionName, NamesIn<(typeof groups)[number]>>} has no handler`
  | `${Repeated<typeof groups>} has two handlers`;
/** Compiles only while each function that is described has one handler; the error says which has not. */
const faults: Record<Fault, Operation> = {};

/** Every cloud function by its name, "member.update". */
export const functions = tableOf(...groups, faults);
