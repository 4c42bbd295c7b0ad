import { prepareDemoDevice } from '../feeder/demo';
import { forMembers, group } from './registry';

export const deviceConn = group({
  prepare_devices: forMembers({}, (_, { member }) => prepareDemoDevice(member)),
});
