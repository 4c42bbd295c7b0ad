import { location } from '#/platform/location';
import { amapGetCurrentPositionSignIn, type Notify, toGcj02 } from '#/runtime/api/location';
import { callOperation, textOf } from '#/runtime/appOperations';

import { AdaptedGeolocation, secondaryPosition } from './AdaptedGeolocation';
import { type Callbacks, WxMimic } from './WxMimic';

const geolocation = new AdaptedGeolocation();

const FINDING = { timeout: 10_000, maximumAge: 1_440_000, enableHighAccuracy: false };

/** What a web page may ask of the phone's own position service. */
const { status, request, currentPosition, lastPosition } = location;
const positionService = { status, request, currentPosition, lastPosition };

const logFailure = (error: unknown) => console.error('onLocationChange', error);

function startLocationUpdate({ success, complete }: Callbacks = {}): void {
  geolocation.startWatch().catch(logFailure);
  success?.({});
  complete?.({});
}

export const locationOperations = {
  // A web page has no say in the words that ask for the permission.
  amapGetCurrentPositionSignIn: () => amapGetCurrentPositionSignIn(),
  getLocation: WxMimic.impl('getLocation', async ({ type }: { type?: string }) => {
    const position = await geolocation.getCurrentPosition(FINDING);
    return type === 'gcj02' ? toGcj02(position) : position;
  }),
  startLocationUpdate,
  startLocationUpdateBackground: startLocationUpdate,
  stopLocationUpdate: () => geolocation.stopWatch(),
  onLocationChange: (answer: (coordinates: object) => void, option?: Notify) =>
    geolocation.onLocationChange(answer, option).catch(logFailure),
  callLocationApi: ({ apiName, options }: { apiName: string; options?: unknown }) =>
    callOperation(positionService, apiName, options),
  async callGeolocation({ apiName, options }: { apiName: string; options?: PositionOptions }) {
    if (apiName !== 'getCurrentPosition') return undefined;
    try {
      return await secondaryPosition(options);
    } catch (error) {
      return { status: 'error', error: textOf(error) };
    }
  },
};
