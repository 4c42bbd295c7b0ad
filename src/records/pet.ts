import { type Category } from './category';
import { type ServerRecord } from './record';

export const petTypes = { cat: '喵星人', dog: '汪星人' } as const;
export const petGenders = { '1': 'GG', '2': '绝育GG', '3': 'MM', '4': '绝育MM' } as const;

/** What members write about their pets. */
export interface PetForm {
  name: string;
  /** Stored key or address. */
  image: string;
  type: keyof typeof petTypes;
  gender?: keyof typeof petGenders;
  /** `2023-04-18` */
  birthday?: string;
  /** Kilograms, to one decimal. */
  weight?: number;
  /** Breed. */
  category_uuid?: string;
  food_category_uuid?: string;
}

export interface PetData extends PetForm {
  _type_display: string;
  _gender_display?: string;
  birthday_display?: string;
  category_uuid__toone: Category | null;
  food_category_uuid__toone: Category | null;
  member_uuid: string;
  /** Membership of the feeder that serves the pet; empty for none. */
  device_member_uuid: string;
}
export type Pet = ServerRecord<PetData>;

/** A pet in lists. */
export type ListedPet = ServerRecord<Pick<PetForm, 'name' | 'image'>>;
