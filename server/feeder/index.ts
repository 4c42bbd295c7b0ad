export { type FeederControls, type FeederView, UnknownFeeder } from './controls';
