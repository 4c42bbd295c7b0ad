import { type Category } from '../category';
import { type ListedPet, type Pet } from '../pet';
import { type Listed } from './reply';

export interface PetFunctions {
  'auto_group_category.list': Listed<Category>;
  'auto_group_pet.delete': unknown;
  'auto_group_pet.list': Listed<Pet>;
  'category.create_cuz_food': unknown;
  'category.list': Listed<Category>;
  /** The foods that the member added. */
  'category.list_cuz_food': Listed<Category>;
  /** Links a member's pets to a feeder, or unlinks them: those with `is_rela` are served. */
  'device.rela_pets': unknown;
  'pet.create': { object: Pet };
  /** Without `object` when it is not the member's own. */
  'pet.detail': { object?: Pet };
  'pet.list': Listed<ListedPet>;
  'pet.update': { object: Pet };
}
