/*
 * Runs the seeding steps in an order they depend on. Accounts come first because their members are
 * passed on, memos need the catalogue and the pets, and messages read a feeder's state that exists
 * once the feeders have lived.
 */
import { seedAccounts } from './accounts';
import { seedCatalogue } from './catalogue';
import { seedFeeders } from './feeders';
import { seedMemos } from './memos';
import { seedMessages } from './messages';
import { seedPartners } from './partners';
import { seedPets } from './pets';
import { seedPosters } from './posters';
import { seedShop } from './shop';
import { seedVersions } from './versions';
import { seedVideos } from './videos';

/** The demo world, placed around this moment. */
export function seed(): void {
  const people = seedAccounts();
  seedVersions();
  const letFeedersLive = seedFeeders(people);
  seedPosters();
  seedCatalogue(people);
  seedPets(people);
  letFeedersLive();
  seedPartners(people);
  seedVideos(people);
  seedMemos(people);
  seedMessages(people);
  seedShop(people);
}
