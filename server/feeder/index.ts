export { type FeederControls, feederControls, type FeederView, UnknownFeeder } from './controls';
export { startFeeders } from './keeper';
export { seedFeeders } from './seed';
