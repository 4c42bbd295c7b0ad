import { type PictureSource } from './types';

export { isDrawing, type PictureDrawing, type PictureFile, type PictureSource } from './types';

const pictures: Record<string, PictureSource> = {};

/** The packaged picture of a name or of a page builder's resource key. */
export function getPackagedPicture(key: string): PictureSource | undefined {
  return Object.hasOwn(pictures, key) ? pictures[key] : undefined;
}
