/*
 * Lists the materials for partner shops to anyone, with a readable type and full file addresses
 * built from the origin of the request.
 */
import { materialTypes } from '#/records';

import { forAnyone, type Functions, listArguments } from '../../base/registry';
import { face, listAnswer, type Material, materials } from '../../records';

/**
 * Files have no ids of their own: they are numbered from 1 by position, so reordering them changes
 * their ids.
 */
const materialView = (material: Material, origin: string) =>
  face(material, {
    _type_display: materialTypes[material.data.type],
    files: material.data.files.map(({ name, key }, index) => ({
      id: index + 1,
      data: { name, url: `${origin}/cdn/${key}` },
    })),
  });

export const materialFunctions = {
  'auto_group_material.list': forAnyone(listArguments, (args, { origin }) =>
    listAnswer(
      materials.all().map((material) => materialView(material, origin)),
      args,
      { filters: ['uuid', 'data__type'], order: ['id'] },
    ),
  ),
} satisfies Functions;
