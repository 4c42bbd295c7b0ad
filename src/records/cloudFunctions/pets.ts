import { type Category } from '../category';
import { type ListedPet, type Pet, type PetData } from '../pet';
import { type Call, type None } from './call';
import { type List, type Listed } from './list';

export interface PetFunctions {
  'auto_group_category.list': List<Category>;
  'auto_group_pet.delete': Call<{ id: number }>;
  'auto_group_pet.list': List<Pet>;
  'category.create_cuz_food': Call<{ formData: { name: string } }>;
  'category.list': List<Category>;
  /** The foods that the member added. */
  'category.list_cuz_food': Call<None, Listed<Category>>;
  /** Links a member's pets to a feeder, or unlinks them: those with `is_rela` are served. */
  'device.rela_pets': Call<{ pets: (Pet & { is_rela: boolean })[]; device_member_uuid: string }>;
  'pet.create': Call<{ formData: PetFields }, { object: Pet }>;
  /** Without `object` when it is not the member's own. */
  'pet.detail': Call<{ uuid: string }, { object?: Pet }>;
  /** By `member_uuid` a member's own, by `device_member_uuid` those that a feeder serves. */
  'pet.list': List<ListedPet, PetData>;
  'pet.update': Call<{ id: number; formData: PetFields }, { object: Pet }>;
}

/** What members write counts; what the server has added to it may come along. */
type PetFields = Partial<PetData> & { id?: number };
