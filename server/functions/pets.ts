/*
 * Keeps the pets of a member and links them to feeders. What a form says passes through readForm,
 * which lets through the fields of petFields only, so owner and feeder are set by the code here
 * and not by the form. Changes require that the pet's member_uuid is the caller's. The link to a
 * feeder is the membership uuid in the pet's device_member_uuid, which device.rela_pets writes and
 * pet.create starts out empty.
 */
import { petGenders, petTypes } from '#/records';

import {
  BadArgument,
  day,
  fieldsOf,
  forMembers,
  type Functions,
  listArguments,
  listOf,
  number,
  oneOf,
  record,
  recordOf,
  Refusal,
  refusals,
  type SignedIn,
  text,
  textUpTo,
  truth,
} from '../base/registry';
import { categories, eatings, face, listAnswer, memos, type Pet, pets } from '../records';
import { allow, deviceOfMembership, ownMembership } from '../feeder/memberships';
import { guestsOf } from '../feeder/reports';

const NAME_LETTERS = 7;
const MOST_KILOGRAMS = 10;

/**
 * The range is checked before rounding, so 10.04 is refused although it would round to 10, while
 * 5.24 is kept as 5.2.
 */
const kilograms = (value: unknown) => {
  const weight = number(value);
  if (weight < 0 || weight > MOST_KILOGRAMS) throw new BadArgument();
  return Math.round(weight * 10) / 10;
};

/**
 * A field that is not named here cannot be set from a form, so adding one opens it to both
 * pet.create and pet.update.
 */
const petFields = {
  name: textUpTo(NAME_LETTERS),
  image: text,
  type: oneOf('cat', 'dog'),
  gender: oneOf('1', '2', '3', '4'),
  birthday: day,
  weight: kilograms,
  category_uuid: text,
  food_category_uuid: text,
};

function readForm(form: Readonly<Record<string, unknown>>) {
  const fields = fieldsOf(form, petFields);
  // Compares with the empty string only, because an update may leave the name out. pet.create
  // checks for a missing name itself.
  if (fields.name === '') throw new Refusal('请输入宠物名称');
  return fields;
}

/**
 * Gives null both for a pet without a category and for a category that is no longer there.
 */
const categoryFace = (uuid: string | undefined) => {
  const category = categories.get(uuid);
  return category ? face(category) : null;
};

const petView = (pet: Pet) => {
  const { type, gender, birthday, category_uuid, food_category_uuid } = pet.data;
  // The display fields for gender and birthday are left out altogether when the pet has none.
  return face(pet, {
    _type_display: petTypes[type],
    ...(gender && { _gender_display: petGenders[gender] }),
    ...(birthday && { birthday_display: birthday }),
    category_uuid__toone: categoryFace(category_uuid),
    food_category_uuid__toone: categoryFace(food_category_uuid),
  });
};

/**
 * Replaces the data with name and image, as this view also goes to other members of a feeder:
 * owner, weight and birthday stay out of it.
 */
export const listedPet = (pet: Pet) => ({
  ...face(pet),
  data: { name: pet.data.name, image: pet.data.image },
});

const petsOf = ({ member }: SignedIn) => pets.all(({ data }) => data.member_uuid === member.uuid);

function ownPet({ member }: SignedIn, id: number): Pet {
  const pet = pets.byId(id);
  // An unknown id ends here too, since undefined differs from the member's uuid.
  if (pet?.data.member_uuid !== member.uuid) throw new Refusal(refusals.forbidden);
  return pet;
}

/** The pets that a feeder serves, for each of its members: the tabs of its statistics match its log. */
function servedPets({ member }: SignedIn, membershipUuid: string): Pet[] {
  const device = deviceOfMembership(membershipUuid);
  // The uuid only tells which feeder is meant and may belong to another member. The caller needs a
  // membership of their own there, otherwise the list is empty.
  return device && ownMembership(member, device) ? guestsOf(device) : [];
}

export const petFunctions = {
  'pet.detail': forMembers({ uuid: text }, ({ uuid }, { member }) => {
    const pet = pets.get(uuid);
    // Somebody else's pet and an unknown uuid get the same empty answer, not a refusal.
    return pet?.data.member_uuid === member.uuid ? { object: petView(pet) } : {};
  }),

  'pet.create': forMembers({ formData: record }, ({ formData }, { member }) => {
    // The default picture stands in only when the form has no image field; an empty text is kept.
    const { name, type, image = 'pet-default.webp', ...more } = readForm(formData);
    if (!name) throw new Refusal('请输入宠物名称');
    if (!type) throw new Refusal('请选择宠物类型');
    const owned = { member_uuid: member.uuid, device_member_uuid: '' };
    // The owner fields are spread last, so nothing before them can replace them.
    return { object: petView(pets.create({ name, type, image, ...more, ...owned })) };
  }),

  /** Which feeder serves the pet is not in the form's power: that may be an old draft. */
  'pet.update': forMembers({ id: number, formData: record }, ({ id, formData }, caller) => ({
    object: petView(pets.update(ownPet(caller, id), { data: readForm(formData) })),
  })),

  /** What it ate stays, as the meals of a stranger. Whoever lost the first answer asks again. */
  'auto_group_pet.delete': forMembers({ id: number }, ({ id }, caller) => {
    // A repeated delete finds no pet and ends as a success.
    if (!pets.byId(id)) return;
    // Ownership is settled before the first write, so a refused call leaves meals and memos
    // untouched.
    const pet = ownPet(caller, id);
    for (const meal of eatings.all(({ data }) => data.pet_uuid === pet.uuid))
      eatings.update(meal, { data: { pet_uuid: '' } });
    // A memo may name several pets, so only this uuid is taken out and the others stay.
    for (const memo of memos.all(({ data }) => data.pet_uuids.includes(pet.uuid)))
      memos.update(memo, { data: { pet_uuids: memo.data.pet_uuids.filter((uuid) => uuid !== pet.uuid) } });
    pets.remove(pet);
  }),

  'auto_group_pet.list': forMembers(listArguments, (args, caller) =>
    listAnswer(petsOf(caller).map(petView), args, { filters: ['data__member_uuid'], order: ['id'] }),
  ),

  'pet.list': forMembers(listArguments, ({ filters, ...paging }, caller) => {
    const membership = filters?.data__device_member_uuid;
    const found =
      typeof membership === 'string'
        ? servedPets(caller, membership)
        : petsOf(caller).filter(({ data }) => data.member_uuid === filters?.data__member_uuid);
    // The filters were applied above and are not handed on; listAnswer only sorts and pages.
    return listAnswer(found.map(listedPet), paging, { filters: [], order: ['id'] });
  }),

  /** A pet has one feeder at most. */
  'device.rela_pets': forMembers(
    { pets: listOf(recordOf({ uuid: text, is_rela: truth })), device_member_uuid: text },
    ({ pets: asked, device_member_uuid }, caller) => {
      const { membership } = allow(caller, deviceOfMembership(device_member_uuid), 'watch');
      for (const { uuid, is_rela } of asked) {
        const pet = pets.get(uuid);
        // The phone still lists a pet that another one has deleted.
        if (!pet && !is_rela) continue;
        if (pet?.data.member_uuid !== caller.member.uuid) throw new Refusal(refusals.forbidden);
        // The single field is overwritten, so linking a pet to a second feeder takes it away from
        // the first.
        if (is_rela) pets.update(pet, { data: { device_member_uuid: membership.uuid } });
        else if (pet.data.device_member_uuid === membership.uuid)
          pets.update(pet, { data: { device_member_uuid: '' } });
      }
    },
  ),
} satisfies Functions;
