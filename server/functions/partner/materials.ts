import { face, listAnswer, type Material, materials } from '../../records';
import { forAnyone, type Functions, listArguments } from '../registry';

const typeTexts = {
  introduce: '产品介绍材料',
  training: '产品培训材料',
  contrast: '产品卖点比对',
  offcial: '产品介绍素材库',
} as const;

const materialView = (material: Material, origin: string) =>
  face(material, {
    _type_display: typeTexts[material.data.type],
    files: material.data.files.map(({ name, key }, index) => ({
      id: index + 1,
      data: { name, url: `${origin}/cdn/${key}` },
    })),
  });

export const materialFunctions: Functions = {
  'auto_group_material.list': forAnyone(listArguments, (args, { origin }) =>
    listAnswer(
      materials.all().map((material) => materialView(material, origin)),
      args,
      { filters: ['uuid', 'data__type'], order: ['id'] },
    ),
  ),
};
