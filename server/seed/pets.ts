import { devices, type Member, pets } from '../records';
import { type People } from './accounts';

const PETS = [
  { name: '小橘', image: 'pet-xiaoju.webp', type: 'cat', gender: '2', birthday: '2023-04-18', weight: 5.2 },
  { name: '糯米', image: 'pet-nuomi.webp', type: 'cat', gender: '4', birthday: '2024-09-02', weight: 3.8 },
  { name: '旺财', image: 'pet-wangcai.webp', type: 'dog', gender: '1', birthday: '2022-01-27', weight: 9.6 },
  { name: '豆豆', image: 'pet-doudou.webp', type: 'dog', gender: '3', birthday: '2021-06-05', weight: 6.4 },
] as const;

/** Pets, each at the feeder that serves it. */
export function seedPets({ owner, family }: People): void {
  const [orange, white, dog, puppy] = PETS;
  const keep = (member: Member, pet: (typeof PETS)[number], deviceId?: string) => {
    const device = devices.find(({ data }) => data.device_id === deviceId);
    const device_member_uuid = device?.data.device_member_uuid ?? '';
    pets.create({ ...pet, member_uuid: member.uuid, device_member_uuid });
  };
  keep(owner, orange, 'KSO01A0001');
  keep(owner, white, 'KSO01A0001');
  keep(owner, dog);
  keep(family, puppy, 'KSO01A0003');
}
