export { instruct, isPaused, nextFeeding } from './automatic';
export {
  type Feeder,
  type FeedingSettings,
  type FirmwareUpdate,
  FULL_STORE,
  MINUTE,
  newFeeder,
  SECOND,
} from './feeder';
export { isOnline, progressOf, startUpdate } from './firmware';
export { dispense, eat, type FeedingType, gramsToday, type Happening } from './food';
export { live, turnClock } from './life';
export { scaleOf, statusOf, trim } from './status';
