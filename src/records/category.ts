import { type ServerRecord } from './record';

/** An entry of a catalogue: breeds, pet foods, kinds of memos, kinds of devices. */
export interface CategoryData {
  type: 'pet' | 'food' | 'todo' | 'device_product';
  name: string;
  /** Stored key. */
  image: string;
  /** Of a memo kind: smallest first. */
  order?: number;
  /** Of a breed. */
  pet_type?: 'cat' | 'dog';
  /** A breed that is also listed among the common ones. */
  common?: boolean;
  /** Usual kilograms of a breed. */
  extra_data?: { weight_start: number; weight_end: number };
  /** Printed on a food's package. */
  code?: string;
  /** A food that the member added. */
  is_cuz?: boolean;
}
export type Category = ServerRecord<CategoryData>;
