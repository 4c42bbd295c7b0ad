import { chinaDay, devices, type Member, momentOf, store } from '../records';
import { DEMO, join, newDevice, release, setNetwork } from './binding';
import { announceChange } from './events';
import { dailyPlan } from './feedConfig';
import { feederFor } from './feeders';
import { AT_HOME, liveUnseen } from './history';
import { placeFeeder } from './keeper';
import { ownMembership } from './memberships';

const ENDLESS_STORE = 1_000_000;

/**
 * Members who switched the virtual experience on have a demo device of their own; it goes when they switch it off.
 * Asked at every look at the home page, so only a change is told.
 */
export function prepareDemoDevice(member: Member): void {
  const deviceId = `${DEMO}${member.id}`;
  const former = devices.find(({ data }) => data.device_id === deviceId);
  const isThere = former !== undefined && ownMembership(member, former) !== undefined;
  if (isThere === (member.data.virtual_play === true)) return;
  if (isThere) return release(former);
  const device = former ?? newDevice(deviceId, { device_type: 'virtual' });
  store.transaction(() => {
    devices.update(device, {
      data: { name: '虚拟体验喂食器', poster: 'camera-living.webp', auto_feed_type: 'timer' },
      hidden: { feed_config: dailyPlan(['07:30', '12:30', '18:30']) },
    });
    setNetwork(join(member, device, '1'));
    const feeder = feederFor(device, momentOf(chinaDay()), {
      ...AT_HOME,
      // Nobody can fill it.
      storeGrams: ENDLESS_STORE,
    });
    placeFeeder(device, feeder, { past: liveUnseen(feeder, Date.now(), []), habits: [] });
  });
  announceChange(device, 'create');
}
