import { devices, eatings, type Member, pets } from '../records';
import { type People } from './accounts';

const PETS = [
  { name: '小橘', image: 'pet-xiaoju.webp', type: 'cat', gender: '2', birthday: '2023-04-18', weight: 5.2 },
  { name: '糯米', image: 'pet-nuomi.webp', type: 'cat', gender: '4', birthday: '2024-09-02', weight: 3.8 },
  { name: '旺财', image: 'pet-wangcai.webp', type: 'dog', gender: '1', birthday: '2022-01-27', weight: 9.6 },
  { name: '豆豆', image: 'pet-doudou.webp', type: 'dog', gender: '3', birthday: '2021-06-05', weight: 6.4 },
] as const;

/** Pets, each at the feeder that serves it: the meals of the past weeks were theirs, in turn. */
export function seedPets({ owner, family }: People): void {
  const [orange, white, dog, puppy] = PETS;
  const keep = (member: Member, pet: (typeof PETS)[number], device_member_uuid = '') =>
    pets.create({ ...pet, member_uuid: member.uuid, device_member_uuid }).uuid;

  const homes = [
    { deviceId: 'KSO01A0001', member: owner, served: [orange, white] },
    { deviceId: 'KSO01A0003', member: family, served: [puppy] },
  ];
  for (const { deviceId, member, served } of homes) {
    const device = devices.find(({ data }) => data.device_id === deviceId);
    const guests = served.map((pet) => keep(member, pet, device?.data.device_member_uuid));
    eatings
      .all(({ data }) => data.device_uuid === device?.uuid)
      .forEach((meal, visit) => eatings.update(meal, { data: { pet_uuid: guests[visit % guests.length] } }));
  }
  keep(owner, dog);
}
