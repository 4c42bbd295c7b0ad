import { type Position } from './types';

/** The position service of browsers, which some phones and libraries offer too. */
export const geolocation = (globalThis.navigator as Partial<Navigator> | undefined)?.geolocation;

/** A browser's own record has no fields that could be copied or sent. */
export function plainPosition(coords: GeolocationCoordinates): Position {
  const { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed } = coords;
  return { latitude, longitude, accuracy, altitude, altitudeAccuracy, heading, speed };
}
