import { type FrameLocator, type Page } from '@playwright/test';

import { type LocalServer } from './fixtures';
import { goTo, openHome } from './phone';

export const OWNER = '13800000001';
/** Shares the owner's feeder, and may steer it. */
export const FAMILY = '13800000002';

interface Feeder {
  uuid: string;
  clock: string;
  storeGrams: number;
  bowlGrams: number;
  nextFeeding: string | null;
  today: { dispensings: number; eatenGrams: number };
  /** The last sound that it gave. */
  heard: { what: string } | null;
}
/** The feeder of both, with feedings at 07:30, 12:30 and 18:30. */
export const feeder = async (server: LocalServer) => (await server.bench<Feeder[]>('feeders'))[0]!;
/** Uses one of the bench's controls on it. */
export const act = (server: LocalServer, control: string, more = {}) =>
  server.bench<Feeder>(`feeders/KSO01A0001/${control}`, more);

const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
const DAY = 24 * 60;
/** Moves its clock on to this time of day, and lets it live through the hours between. */
export async function liveUntil(server: LocalServer, time: string): Promise<Feeder> {
  const { clock } = await feeder(server);
  const minutes = (minutesOf(time) - minutesOf(clock.slice(11)) + DAY) % DAY || DAY;
  return act(server, 'forward', { minutes });
}

/** Opens a page about it. */
export async function open(
  slug: string,
  page: Page,
  server: LocalServer,
  mobile = OWNER,
): Promise<FrameLocator> {
  const app = await openHome(page, mobile);
  await goTo(page, `app_kestrino-${slug}?uuid=${(await feeder(server)).uuid}`);
  return app;
}

/** A row of settings: its name goes on with what is chosen. */
export const row = (app: FrameLocator, label: string) =>
  app.getByRole('button', { name: new RegExp(`^${label}`) });
