import { type MaterialType } from '#/records';

/** Titles of the academy's lists. */
export const materialTypes: Record<MaterialType, string> = {
  introduce: '产品介绍材料',
  training: '产品培训材料',
  contrast: '产品卖点比对',
  offcial: '产品介绍素材库',
};
