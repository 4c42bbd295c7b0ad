import { tableOf } from '../base/registry';
import { accountFunctions } from './accounts';
import { configFunctions } from './config';
import { deviceFunctions } from './devices';
import { feedingFunctions } from './feeding';
import { firmwareFunctions } from './firmware';
import { liveFunctions } from './live';
import { memoFunctions } from './memos';
import { messageFunctions } from './messages';
import { onboardingFunctions } from './onboarding';
import { partnerFunctions } from './partner';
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

/** Every cloud function by its name, "member.update". */
export const functions = tableOf(
  accountFunctions,
  configFunctions,
  deviceFunctions,
  feedingFunctions,
  firmwareFunctions,
  liveFunctions,
  memoFunctions,
  messageFunctions,
  onboardingFunctions,
  partnerFunctions,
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
);
