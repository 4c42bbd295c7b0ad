import { translationsFor } from '../api/translations';
import {
  forAnyone,
  forMembers,
  type Functions,
  listArguments,
  recordOf,
  Refusal,
  textUpTo,
} from '../base/registry';
import { categories, face, listAnswer, type Category, type Member } from '../records';

const isTheirs = (member: Member | null, { hidden }: Category) =>
  hidden.member_uuid !== undefined && hidden.member_uuid === member?.uuid;

/** A name is found in English too, as phones that speak it show it. */
const isNamed = ({ data: { name } }: Category, wanted: unknown) =>
  typeof wanted !== 'string' ||
  [name, translationsFor('en')?.[name]].some((it) => it?.toLowerCase().includes(wanted.toLowerCase()));

/** What everybody finds, and what the caller added. */
const list = forAnyone(listArguments, ({ filters = {}, ...args }, { member }) => {
  const { data__name__icontains: wanted, ...others } = filters;
  const found = categories.all(
    (it) => (!it.hidden.member_uuid || isTheirs(member, it)) && isNamed(it, wanted),
  );
  return listAnswer(
    found.map((it) => face(it)),
    { ...args, filters: others },
    {
      filters: ['uuid', 'data__type', 'data__pet_type', 'data__is_cuz', 'data__code'],
      order: ['id'],
    },
  );
});

const FOOD_LETTERS = 30;

export const categoryFunctions = {
  'category.list': list,
  'auto_group_category.list': list,

  'category.list_cuz_food': forMembers({}, (_, { member }) =>
    listAnswer(
      categories.all((it) => isTheirs(member, it)).map((it) => face(it)),
      {},
      { filters: [] },
    ),
  ),

  'category.create_cuz_food': forMembers(
    { formData: recordOf({ name: textUpTo(FOOD_LETTERS) }) },
    ({ formData }, { member }) => {
      const name = formData.name.trim();
      if (!name) throw new Refusal('未填写宠粮名称');
      categories.create(
        { type: 'food', name, image: 'food-default.webp', is_cuz: true },
        { hidden: { member_uuid: member.uuid } },
      );
    },
  ),
} satisfies Functions;
