import { settings } from '#/config/settings';

import { createAccount } from '../accounts';
import { hashPassword } from '../api/secrets';
import { wechatUsers } from '../bench/wechatUsers';
import { seedFeeders } from '../feeder';
import { appusers, devices, eatings, type Member, messages, pets, siteusers, versions } from '../records';
import { serverSettings } from '../settings';

/** What the feeders' cameras saw last. */
const lastPictures = {
  KSO01A0001: 'camera-living.webp',
  KSO01A0002: 'camera-study.webp',
  KSO01A0003: 'camera-grandma.webp',
};

/** The demo world, placed around this moment. */
export function seed(): void {
  const { owner, family } = seedAccounts();
  seedVersions();
  seedFeeders({ owner, family });
  for (const [deviceId, poster] of Object.entries(lastPictures)) {
    const device = devices.find(({ data }) => data.device_id === deviceId);
    if (device) devices.update(device, { data: { poster } });
  }
  seedPets(owner, family);
  messages.create({
    type: '1',
    member_uuid: owner.uuid,
    name: '欢迎使用Kestrino',
    summary: '喂食器已准备就绪，随时看看毛孩子在做什么吧',
    description: '<p>喂食器已准备就绪，随时看看毛孩子在做什么吧。</p>',
    image: '',
    is_read: false,
    device_uuid: '',
  });
}

function seedAccounts(): { owner: Member; family: Member } {
  const password = hashPassword(serverSettings.demoPassword);
  const account = (mobile: string, nickname: string, avatar = '', money = 0) => {
    const { siteuser, member } = createAccount({ mobile }, { nickname, avatar });
    siteusers.update(siteuser, { hidden: { password, password_chosen: true, money } });
    return member;
  };
  const owner = account('13800000001', '小满', 'member-xiaoman.webp', 10_000);
  const family = account('13800000002', '奶奶');
  account('13800000003', '周店长', 'member-zhou.webp');
  account('13800000004', '小林', 'member-xiaolin.webp');

  const [known] = wechatUsers;
  if (known) {
    appusers.create(
      { nickname: known.nickname, headimgurl: '' },
      { hidden: { openid: known.openid, siteuser_id: owner.data.siteuser_id } },
    );
  }
  return { owner, family };
}

function seedVersions(): void {
  const firmware = (ota_type: 'main' | 'mcu', code: string, order: number, summary: string) =>
    versions.create({
      type: 'OTA',
      ota_type,
      code,
      order,
      summary,
      file_path: `firmware/${ota_type}-${code}.bin`,
    });
  firmware('main', 'V1.9.0', 1, '优化夜间画面');
  firmware('main', 'V1.10.0', 2, '出粮更安静，连接更稳定');
  firmware('mcu', 'V2.0.0', 1, '改进称重精度');
  firmware('mcu', 'V2.0.1', 2, '修复偶发的卡粮误报');
  versions.create({
    type: 'APP',
    code: settings.releaseVersion,
    order: 1,
    summary: '体验优化与问题修复',
    file_path: `/qapi/u/${settings.companyNickname}/release/view`,
  });
}

const PETS = [
  { name: '小橘', image: 'pet-xiaoju.webp', type: 'cat', gender: '2', birthday: '2023-04-18', weight: 5.2 },
  { name: '糯米', image: 'pet-nuomi.webp', type: 'cat', gender: '4', birthday: '2024-09-02', weight: 3.8 },
  { name: '旺财', image: 'pet-wangcai.webp', type: 'dog', gender: '1', birthday: '2022-01-27', weight: 9.6 },
  { name: '豆豆', image: 'pet-doudou.webp', type: 'dog', gender: '3', birthday: '2021-06-05', weight: 6.4 },
] as const;

/** Pets, each at the feeder that serves it: the meals of the past weeks were theirs, in turn. */
function seedPets(owner: Member, family: Member): void {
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
