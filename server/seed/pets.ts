/*
 * Gives two members their pets, each tied by uuid to a food and, where given, to a breed and a
 * feeder. Categories and devices are looked up by name and id, so they must be seeded first.
 */
import { type PetForm } from '#/records';

import { categories, devices, type Member, pets } from '../records';
import { type People } from './accounts';

/**
 * An unknown name throws, so a misspelt breed or food stops the seeding.
 */
const uuidOf = (name: string) => categories.find(({ data }) => data.name === name)!.uuid;

/** Pets, each at the feeder that serves it. */
export function seedPets({ owner, family }: People): void {
  // An empty breed spreads nothing, leaving category_uuid unset. An empty or unknown device id
  // finds no device and stores an empty device_member_uuid.
  const keep = (member: Member, deviceId: string, breed: string, food: string, pet: PetForm) => {
    const device = devices.find(({ data }) => data.device_id === deviceId);
    pets.create({
      ...pet,
      ...(breed && { category_uuid: uuidOf(breed) }),
      food_category_uuid: uuidOf(food),
      member_uuid: member.uuid,
      device_member_uuid: device?.data.device_member_uuid ?? '',
    });
  };
  keep(owner, 'KSO01A0001', '橘猫', '成猫粮 鸡肉味', {
    name: '小橘',
    image: 'pet-xiaoju.webp',
    type: 'cat',
    gender: '2',
    birthday: '2023-04-18',
    weight: 5.2,
  });
  keep(owner, 'KSO01A0001', '', '成猫粮 三文鱼味', {
    name: '糯米',
    image: 'pet-nuomi.webp',
    type: 'cat',
    gender: '4',
    birthday: '2024-09-02',
    weight: 3.8,
  });
  keep(owner, '', '中华田园犬', '成犬粮 牛肉味', {
    name: '旺财',
    image: 'pet-wangcai.webp',
    type: 'dog',
    gender: '1',
    birthday: '2022-01-27',
    weight: 9.6,
  });
  keep(family, 'KSO01A0003', '拉布拉多', '成犬粮 牛肉味', {
    name: '豆豆',
    image: 'pet-doudou.webp',
    type: 'dog',
    gender: '3',
    birthday: '2021-06-05',
    weight: 6.4,
  });
}
