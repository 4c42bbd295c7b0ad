/** What moves while the camera is being connected: 480 × 60, in frames. */
import { at, svg } from '../../server/media/drawing';
import { bowl, heart, kibbles, paw } from '../../server/media/parts';
import { xiaoju } from '../../server/media/pets';

/**
 * With 39 between them the footprints run from x 24 to 453, inside the width of 480.
 */
const STEPS = 12;
/**
 * Age counts frames since the step and fades the colour through its last two hex digits: 0 gives
 * ff, 3 gives 92, 6 gives 24.
 */
const footprint = (step: number, age: number) => {
  const alpha = Math.round(255 * Math.max(0, 1 - age / 7))
    .toString(16)
    .padStart(2, '0');
  return at(24 + step * 39, step % 2 ? 18 : 42, 0.26, paw(`#F2B84A${alpha}`), 90);
};

const frame = (drawing: string) => svg(480, 60, drawing);

/**
 * The six extra frames let the last footprint, made in frame 11, fade until frame 17, before the
 * loop starts over.
 */
const walk = Array.from({ length: STEPS + 6 }, (_, now) =>
  frame(
    Array.from({ length: STEPS }, (__, step) =>
      step <= now && now - step < 7 ? footprint(step, now - step) : '',
    ).join(''),
  ),
);

/**
 * Frames 0 to 6 bring the head from x 250 to 378 in three hops, highest in frames 1, 3 and 5. In
 * frames 7 to 9 the eyes are shut and the heart grows to half size.
 */
const arrive = Array.from({ length: 10 }, (_, now) => {
  const way = Math.min(1, now / 6);
  const joy = Math.max(0, now - 6) / 3;
  return frame(
    at(430, 32, 0.2, bowl(kibbles)) +
      at(
        250 + way * 128,
        32 - Math.abs(Math.sin(way * Math.PI * 3)) * 5,
        0.25,
        xiaoju.head(joy ? 'shut' : 'open'),
      ) +
      (joy ? at(408, 16, 0.5 * joy, heart('#F7A6B8')) : ''),
  );
});

export const loading = { walk, arrive };
