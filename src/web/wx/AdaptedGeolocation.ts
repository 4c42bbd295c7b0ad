import { globalEvents, USER_LEFT } from '#/kit/events';
import { geolocation, plainPosition } from '#/platform/geolocation';
import { location } from '#/platform/location';
import { type Stop } from '#/platform/types';
import {
  addNotify,
  type Coordinates,
  doNotify,
  type Notify,
  requestPosition,
  toGcj02,
  within,
} from '#/runtime/api/location';

const TASK = 'web-page-location';

/** How long each source of a position may take. */
const EXACT_MS = 6000;
const LAST_MS = 1000;
const SECONDARY_MS = 3000;

const plain = ({ coords, timestamp }: GeolocationPosition) => ({ coords: plainPosition(coords), timestamp });

/** Where the second source finds the phone. */
export const secondaryPosition = (options?: PositionOptions) =>
  new Promise<ReturnType<typeof plain>>((resolve, reject) => {
    if (!geolocation) throw new Error('This phone has no second source of positions.');
    geolocation.getCurrentPosition(
      (position) => resolve(plain(position)),
      ({ message }) => reject(new Error(message)),
      options,
    );
  });

/** One that never began needs no end. */
const end = (subscription?: Promise<Stop>) =>
  void subscription?.then(
    (stop) => stop(),
    () => {},
  );

/** Positions for web pages. They share one subscription: whoever asked last gets the updates. */
export class AdaptedGeolocation {
  private listener?: (position: Coordinates) => void;
  private following?: Promise<Stop>;
  private background?: Promise<Stop>;

  constructor() {
    globalEvents.on(USER_LEFT, () => {
      this.listener = undefined;
      this.stopWatch();
    });
  }

  /** Asks one source after the other. Rejects with the last one's reason. */
  async getCurrentPosition(options?: PositionOptions): Promise<Coordinates> {
    await requestPosition();
    if ((await location.status()) !== 'granted') throw new Error('用户拒绝授权');
    const sources: (() => Promise<Coordinates | null | undefined>)[] = [
      () => within(EXACT_MS, location.currentPosition(true)),
      () => within(LAST_MS, location.lastPosition()),
      async () => (await within(SECONDARY_MS, secondaryPosition(options)))?.coords,
    ];
    for (const ask of sources) {
      try {
        const coordinates = await ask();
        if (coordinates) return coordinates;
      } catch (error) {
        console.log('getCurrentPosition', error);
      }
    }
    return (await secondaryPosition(options)).coords;
  }

  /** Positions as maps in China draw them. With a `notify_url` they are also posted there, app in front or not. */
  onLocationChange(listener: (position: Coordinates) => void, option: Notify = {}): Promise<void> {
    this.listener = listener;
    addNotify(TASK, option);
    return this.startWatch();
  }

  /** Goes on with the updates after a stop. */
  async startWatch(): Promise<void> {
    if (!this.listener) return;
    this.following ??= location.follow(async (position) => this.listener?.(await toGcj02(position)));
    this.background ??= location.followInBackground((locations) => doNotify(TASK, { locations }));
    try {
      await Promise.all([this.following, this.background]);
    } catch (error) {
      this.stopWatch();
      throw error;
    }
  }

  stopWatch(): void {
    end(this.following);
    end(this.background);
    this.following = this.background = undefined;
  }
}
