import { iconFiles, illustrations } from './files';
import { icons } from './icons';
import { type PictureSource } from './types';

export { isDrawing, type PictureDrawing, type PictureFile, type PictureSource } from './types';

const pictures = { ...icons, ...illustrations, ...iconFiles } satisfies Record<string, PictureSource>;
type PictureName = keyof typeof pictures;

/** The page builder's keys of pictures that pages name by one. */
const resourceKeys: Record<string, PictureName> = {
  xlum3r_m8gn47tv: 'no-network',
  xlum6s_m8gn47ue: 'no-network',
  xlum4r_m8gn47ub: 'page-background',
  xlumae_m8gn47vg: 'page-background-private',
  xlum5q_m8gn47uc: 'tick-on',
  xlum5r_m8gn47uc: 'tick-off',
  xlumah_m8gn47vg: 'settings',
  xlumaz_m8gn47vk: 'zoom-x1',
  xlumb0_m8gn47vk: 'zoom-x2',
  xlumb1_m8gn47vl: 'zoom-x3',
  xlumb4_m8gn47vl: 'sound-on',
  xlumb5_m8gn47vl: 'sound-off',
  xlumba_m8gn47vl: 'eye-off',
  xlumbc_m8gn47vl: 'full-screen',
  xlumbt_m8gn47vl: 'done',
  xlumch_m8gn47vl: 'take-photo',
  xlumcl_m8gn47vl: 'record',
  xlumcn_m8gn47vl: 'sound-can',
  xlumcq_m8gn47vl: 'sound-bag',
  xlumcr_m8gn47vl: 'talk',
  xlumd8_m8gn47vl: 'row-arrow',
  xlumds_m8gn47vm: 'feed',
  xlumdz_m8gn47vm: 'eating-log',
  xlume2_m8gn47vm: 'pause-plan',
};

/** The packaged picture of a name or of a page builder's resource key. */
export function getPackagedPicture(key: string): PictureSource | undefined {
  const name = Object.hasOwn(resourceKeys, key) ? resourceKeys[key]! : key;
  return Object.hasOwn(pictures, name) ? pictures[name as PictureName] : undefined;
}
