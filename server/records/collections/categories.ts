import { type CategoryData } from '#/records';

import { collection, type Row } from '../collection';

/** An entry of a catalogue. Foods that somebody added are theirs alone. */
export type Category = Row<CategoryData, { member_uuid?: string }>;

export const categories = collection<Category>('category');
