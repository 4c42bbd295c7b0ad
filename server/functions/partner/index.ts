import { agencyFunctions } from './agency';
import { eventFunctions } from './events';
import { materialFunctions } from './materials';
import { moneyFunctions } from './money';
import { stockFunctions } from './stock';

/** The back office of partner shops. */
export const partnerGroups = [
  agencyFunctions,
  eventFunctions,
  materialFunctions,
  moneyFunctions,
  stockFunctions,
] as const;
