/*
 * Fills the one `categories` collection with breeds, foods, memo kinds and device kinds, told
 * apart by `type`. Memos look up their kind here by name, so this has to run before them.
 */
import { settings } from '#/config/settings';

import { catBreeds, dogBreeds } from '../media/catalogue/breeds';
import { foods } from '../media/catalogue/foods';
import { deviceKinds, memoKinds } from '../media/catalogue/kinds';
import { categories } from '../records';
import { type People } from './accounts';

/** Breeds, foods, kinds of memos and of devices. */
export function seedCatalogue({ owner }: People): void {
  for (const [pet_type, breeds] of [
    ['cat', catBreeds],
    ['dog', dogBreeds],
  ] as const) {
    for (const {
      key,
      name,
      isCommon = false,
      weight: [weight_start, weight_end],
    } of breeds) {
      categories.create({
        type: 'pet',
        name,
        image: `breed-${key}.webp`,
        pet_type,
        common: isCommon,
        extra_data: { weight_start, weight_end },
      });
    }
  }
  // The first food takes the uuid fixed in the settings, so the order of `foods` matters; the
  // others get random ones.
  foods.forEach(({ key, name, code }, index) =>
    categories.create(
      { type: 'food', name, image: `food-${key}.webp`, code, is_cuz: false },
      index === 0 ? { uuid: settings.petFoodUuid } : {},
    ),
  );
  // The owner's uuid goes into `hidden`, so it is stored with the food but not shown to clients.
  categories.create(
    { type: 'food', name: '自制鸡胸肉拌饭', image: 'food-default.webp', is_cuz: true },
    { hidden: { member_uuid: owner.uuid } },
  );
  // `order` counts from 1 in list order.
  memoKinds.forEach(({ key, name }, index) =>
    categories.create({ type: 'todo', name, image: `memo-${key}.webp`, order: index + 1 }),
  );
  for (const { key, name } of deviceKinds)
    categories.create({ type: 'device_product', name, image: `category-${key}.webp` });
}
