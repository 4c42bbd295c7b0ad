import { collection, type Row } from '../collection';

export type Pet = Row<{
  member_uuid: string;
  /** Membership of the feeder that serves the pet. */
  device_member_uuid: string;
  name: string;
  image: string;
  type: 'cat' | 'dog';
  gender: '1' | '2' | '3' | '4';
  birthday: string;
  weight: number;
}>;

export const pets = collection<Pet>('pet');
