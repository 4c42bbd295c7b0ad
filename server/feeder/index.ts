export {
  type FeederControls,
  feederControls,
  type FeederSwitches,
  type FeederView,
  UnknownFeeder,
} from './controls';
export { type FeederRadio, feederRadio } from './provisioning';
export { startFeeders } from './keeper';
