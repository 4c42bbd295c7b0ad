import { icons } from './icons';
import { type PictureSource } from './types';

export { isDrawing, type PictureDrawing, type PictureFile, type PictureSource } from './types';

const pictures: Record<string, PictureSource> = { ...icons };

/** The page builder's keys of pictures that pages name by one. */
const resourceKeys: Record<string, string> = {
  xlum5q_m8gn47uc: 'tick-on',
  xlum5r_m8gn47uc: 'tick-off',
  xlumd8_m8gn47vl: 'row-arrow',
};

/** The packaged picture of a name or of a page builder's resource key. */
export function getPackagedPicture(key: string): PictureSource | undefined {
  const name = Object.hasOwn(resourceKeys, key) ? resourceKeys[key]! : key;
  return Object.hasOwn(pictures, name) ? pictures[name] : undefined;
}
