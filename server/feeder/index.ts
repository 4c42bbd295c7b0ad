export {
  type FeederControls,
  feederControls,
  type FeederSwitches,
  type FeederView,
  UnknownFeeder,
} from './controls';
export { startFeeders } from './keeper';
export { seedFeeders } from './seed';
