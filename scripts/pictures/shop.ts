/** The shop for cloud-video plans. */
import { at, CREAM, ellipse, rect, shape, svg } from '../../server/media/drawing';
import { xiaoju } from '../../server/media/pets';

const crown =
  shape('M-44 20L-54-26L-24-4L0-38L24-4L54-26L44 20Z', '#F2B93A') +
  ellipse(-54, -28, 7, 7, '#FF9F5A') +
  ellipse(0, -42, 8, 8, '#FF9F5A') +
  ellipse(54, -28, 7, 7, '#FF9F5A');

export const shop: Record<string, string> = {
  // Words lie over the left, a button over the lower right.
  'plan-card': svg(
    600,
    172,
    rect(0, 0, 600, 172, CREAM) +
      ellipse(560, 190, 250, 150, '#FFE7A0') +
      at(508, 74, 0.42, xiaoju.head()) +
      at(508, 38, 0.44, crown),
  ),
};
