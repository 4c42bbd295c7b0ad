/**
 * Adds an offset in metres to a position, built from polynomials and sine waves, after turning it
 * into degrees with the earth's radii at that latitude. Positions outside a rectangle around China
 * return unchanged.
 */
const SEMI_MAJOR_AXIS = 6_378_245;
const ECCENTRICITY_SQUARED = 0.006693421622965943;

/**
 * This is a rough rectangle, not the border: Seoul, near 37.6, 127, lies within it.
 */
const isInChina = (latitude: number, longitude: number) =>
  longitude > 72.004 && longitude < 137.8347 && latitude > 0.8293 && latitude < 55.8271;

const wave = (value: number, parts: readonly (readonly [amplitude: number, frequency: number])[]) =>
  (parts.reduce((sum, [amplitude, frequency]) => sum + amplitude * Math.sin(value * frequency * Math.PI), 0) *
    2) /
  3;

/** Satellite coordinates as the map services of China count them; unchanged elsewhere. */
export function toGcj02(latitude: number, longitude: number): [latitude: number, longitude: number] {
  if (!isInChina(latitude, longitude)) return [latitude, longitude];
  const x = longitude - 105;
  const y = latitude - 35;
  const ripple = wave(x, [
    [20, 6],
    [20, 2],
  ]);
  // At 35° north, 105° east both x and y are 0, which leaves -100 metres here and 300 for east.
  const north =
    -100 +
    2 * x +
    3 * y +
    0.2 * y * y +
    0.1 * x * y +
    0.2 * Math.sqrt(Math.abs(x)) +
    ripple +
    wave(y, [
      [20, 1],
      [40, 1 / 3],
      [160, 1 / 12],
      [320, 1 / 30],
    ]);
  const east =
    300 +
    x +
    2 * y +
    0.1 * x * x +
    0.1 * x * y +
    0.1 * Math.sqrt(Math.abs(x)) +
    ripple +
    wave(x, [
      [20, 1],
      [40, 1 / 3],
      [150, 1 / 12],
      [300, 1 / 30],
    ]);
  // The radius along the meridian serves the latitude; that of the parallel shrinks towards the
  // poles and serves the longitude.
  const radians = (latitude / 180) * Math.PI;
  const magic = 1 - ECCENTRICITY_SQUARED * Math.sin(radians) ** 2;
  const meridian = (SEMI_MAJOR_AXIS * (1 - ECCENTRICITY_SQUARED)) / (magic * Math.sqrt(magic));
  const parallel = (SEMI_MAJOR_AXIS / Math.sqrt(magic)) * Math.cos(radians);
  return [latitude + (north * 180) / (meridian * Math.PI), longitude + (east * 180) / (parallel * Math.PI)];
}
