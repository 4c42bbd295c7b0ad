import { type PetForm } from '#/records';

import { collection, type Row } from '../collection';

export type Pet = Row<
  PetForm & {
    member_uuid: string;
    /** Membership of the feeder that serves the pet. */
    device_member_uuid: string;
  }
>;

export const pets = collection<Pet>('pet');
