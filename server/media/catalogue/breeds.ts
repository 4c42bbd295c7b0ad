/*
 * Holds the cat and dog breeds as plain data, each with a name, a weight range and the looks its
 * head is drawn from. drawPictures.ts walks both tables, hands `looks` to `catHead` or `dogHead`
 * and names the file after `key`, so a new breed gets its picture when that script runs again. The
 * import takes types alone, so reading the tables runs no drawing code. Cats and dogs share one
 * set of file names: were `poodle` in both tables, the dog would replace the cat, as the later
 * entry of a name wins.
 */
import { type Cat, type Dog } from '../drawing';

/**
 * What cats and dogs have in common. `looks` is missing here because each table adds it with its
 * own type: `stripes` on a dog or `earShape` on a cat is then refused by the compiler instead of
 * being silently ignored by the drawing. `isCommon` is either true or left out; its type has no
 * `false`, so a breed that isn't common simply lacks it.
 */
interface Breed {
  /** Its picture is `breed-KEY.webp`. */
  key: string;
  /**
   * In Chinese, for people to read. The drawing takes no notice of it, so a new wording needs no
   * new picture.
   */
  name: string;
  /** Also listed among the common ones. */
  isCommon?: true;
  /** Kilograms of a grown one. */
  weight: readonly [from: number, to: number];
}

/**
 * The order counts: the index modulo 4 picks the pale background, so british-shorthair at 0 and
 * persian at 4 share the cream one, and a breed put in between gives the later ones other
 * backgrounds. What `looks` leaves out falls back in `catHead`: orange-cat names no `iris` and
 * gets dark eyes, and ears without a shape are upright. A `mask` takes the place of the muzzle, so
 * a `muzzle` beside it would not show. Patches are left and right: the right one of polydactyl has
 * the colour of its coat, so just the left one is seen.
 */
export const catBreeds: readonly (Breed & { looks: Cat })[] = [
  {
    key: 'british-shorthair',
    name: '英国短毛猫',
    isCommon: true,
    weight: [4, 8],
    looks: { coat: '#8E9BAA', inner: '#C9B4BE', iris: '#F2A33A', ears: 'small', muzzle: '#B9C3CE' },
  },
  {
    key: 'american-shorthair',
    name: '美国短毛猫',
    isCommon: true,
    weight: [3.5, 7],
    looks: { coat: '#C9CCD1', stripes: '#6F757D', iris: '#8CBF6A' },
  },
  {
    key: 'ragdoll',
    name: '布偶猫',
    isCommon: true,
    weight: [4.5, 9],
    looks: { coat: '#FBF4E6', mask: '#B99C82', earColour: '#A98B72', iris: '#6FA9DC', isLongHaired: true },
  },
  {
    key: 'siamese',
    name: '暹罗猫',
    isCommon: true,
    weight: [3, 5.5],
    looks: { coat: '#F0E0C4', mask: '#5B4536', earColour: '#5B4536', iris: '#6FB4E8', ears: 'large' },
  },
  {
    key: 'persian',
    name: '波斯猫',
    weight: [3.5, 6],
    looks: { coat: '#FFFFFF', iris: '#F2A33A', ears: 'small', isLongHaired: true, isFlatFaced: true },
  },
  {
    key: 'maine-coon',
    name: '缅因猫',
    weight: [5.5, 10],
    looks: { coat: '#B98A5E', stripes: '#7E5A3A', iris: '#B7C24A', ears: 'large', isLongHaired: true },
  },
  {
    key: 'scottish-fold',
    name: '苏格兰折耳猫',
    weight: [3, 6],
    looks: { coat: '#A9A39C', stripes: '#7B756E', iris: '#F2B84A', ears: 'folded' },
  },
  {
    key: 'exotic',
    name: '加菲猫',
    isCommon: true,
    weight: [3.5, 6],
    looks: { coat: '#F2A65A', stripes: '#D98535', iris: '#C9731F', ears: 'small', isFlatFaced: true },
  },
  {
    key: 'russian-blue',
    name: '俄罗斯蓝猫',
    weight: [3, 5.5],
    looks: { coat: '#75869B', inner: '#B7A9B8', iris: '#7CC07A', muzzle: '#9CABBD' },
  },
  {
    key: 'bengal',
    name: '孟加拉豹猫',
    weight: [4, 7],
    looks: { coat: '#DDA35A', stripes: '#6B4423', iris: '#9CC26A', muzzle: '#FBE6C2' },
  },
  {
    key: 'norwegian-forest',
    name: '挪威森林猫',
    weight: [4, 8.5],
    looks: { coat: '#8A8279', stripes: '#57504A', iris: '#B7C24A', isLongHaired: true },
  },
  {
    key: 'sphynx',
    name: '斯芬克斯无毛猫',
    weight: [3, 5],
    looks: {
      coat: '#EFC4B4',
      inner: '#E59A9A',
      iris: '#6FB4E8',
      ears: 'large',
      isBare: true,
      muzzle: '#F7D9CD',
    },
  },
  {
    key: 'devon-rex',
    name: '德文卷毛猫',
    weight: [2.5, 4.5],
    looks: { coat: '#CDB7A0', iris: '#F2C94C', ears: 'large', muzzle: '#EADBCB' },
  },
  {
    key: 'orange-cat',
    name: '橘猫',
    isCommon: true,
    weight: [4, 8],
    looks: { coat: '#F2A65A', stripes: '#D98535' },
  },
  {
    key: 'tabby',
    name: '狸花猫',
    isCommon: true,
    weight: [3.5, 6.5],
    looks: { coat: '#A98E6E', stripes: '#5F4B36', iris: '#B7C24A' },
  },
  {
    key: 'calico',
    name: '三花猫',
    isCommon: true,
    weight: [3, 5.5],
    looks: { coat: '#FFFDF7', patches: ['#F2A65A', '#4A4A52'], iris: '#B7C24A', earColour: '#F2A65A' },
  },
  {
    key: 'tuxedo',
    name: '奶牛猫',
    weight: [3, 6],
    looks: { coat: '#FFFDF7', patches: ['#3F3F46', '#3F3F46'], iris: '#D9CF5A', earColour: '#3F3F46' },
  },
  {
    key: 'bombay',
    name: '孟买猫',
    weight: [3, 5.5],
    looks: { coat: '#3F3F46', inner: '#7B6A70', iris: '#F2C94C', muzzle: '#66666F' },
  },
  {
    key: 'abyssinian',
    name: '阿比西尼亚猫',
    weight: [3, 5],
    looks: { coat: '#C67F4A', iris: '#B7C24A', ears: 'large', muzzle: '#F3D3B2' },
  },
  {
    key: 'american-curl',
    name: '美国卷耳猫',
    weight: [3, 5],
    looks: { coat: '#E9D6BD', stripes: '#C9A77F', iris: '#8CBF6A', ears: 'curled' },
  },
  {
    key: 'laperm',
    name: 'LaPerm卷毛猫',
    weight: [2.5, 4.5],
    looks: { coat: '#9C6B4A', stripes: '#7B5036', iris: '#F2B84A', isLongHaired: true, muzzle: '#E2C3AA' },
  },
  {
    key: 'polydactyl',
    name: '6趾猫',
    weight: [3, 6],
    looks: { coat: '#D9D9DE', patches: ['#8E9BAA', '#D9D9DE'], iris: '#8CBF6A' },
  },
];

/**
 * Counted from 0 again for the backgrounds, so golden-retriever gets the cream one like the first
 * cat. Mind that `ears` is a colour here and must be given, while for a cat it is a shape; the
 * shape of a dog's ears is `earShape`, and without one, as for labrador and pug, they hang. A
 * missing `muzzle` is drawn white and a missing `iris` gives dark eyes. The `patch` of
 * german-shepherd equals its coat, which looks the same as having none. The muzzle also colours
 * the beard of schnauzer.
 */
export const dogBreeds: readonly (Breed & { looks: Dog })[] = [
  {
    key: 'golden-retriever',
    name: '金毛寻回犬',
    isCommon: true,
    weight: [25, 34],
    looks: { coat: '#E8B765', ears: '#CF9744', tongue: true },
  },
  { key: 'labrador', name: '拉布拉多', weight: [25, 36], looks: { coat: '#F0D9A8', ears: '#DDBE84' } },
  {
    key: 'corgi',
    name: '柯基',
    isCommon: true,
    weight: [10, 14],
    looks: { coat: '#E59A4F', ears: '#E59A4F', earShape: 'pointed', blaze: '#FFFFFF', tongue: true },
  },
  {
    key: 'shiba',
    name: '柴犬',
    isCommon: true,
    weight: [8, 11],
    looks: { coat: '#E09A55', ears: '#D0843C', earShape: 'pointed', brows: '#FFF1DD', muzzle: '#FFF6EA' },
  },
  {
    key: 'husky',
    name: '哈士奇',
    weight: [16, 27],
    looks: { coat: '#6F7A88', ears: '#5A6471', earShape: 'pointed', blaze: '#FFFFFF', brows: '#FFFFFF' },
  },
  {
    key: 'samoyed',
    name: '萨摩耶',
    weight: [16, 30],
    looks: { coat: '#FFFDF7', ears: '#F3ECDD', earShape: 'pointed', tongue: true },
  },
  {
    key: 'border-collie',
    name: '边境牧羊犬',
    weight: [14, 20],
    looks: { coat: '#3F3F46', ears: '#34343A', earShape: 'tipped', blaze: '#FFFFFF', iris: '#B87A3D' },
  },
  {
    key: 'poodle',
    name: '贵宾犬',
    isCommon: true,
    weight: [3, 6],
    looks: { coat: '#B5713F', ears: '#9C5D30', isCurly: true, muzzle: '#D59A6C' },
  },
  {
    key: 'bichon',
    name: '比熊',
    isCommon: true,
    weight: [3, 6],
    looks: { coat: '#FFFFFF', ears: '#F3EFE7', isCurly: true },
  },
  {
    key: 'french-bulldog',
    name: '法国斗牛犬',
    weight: [9, 14],
    looks: { coat: '#8C8C94', ears: '#77777F', earShape: 'round', isFlatFaced: true, muzzle: '#C9C9CF' },
  },
  {
    key: 'pug',
    name: '巴哥犬',
    weight: [6, 8],
    looks: { coat: '#E6C79A', ears: '#4A3A30', isFlatFaced: true, muzzle: '#4A3A30' },
  },
  {
    key: 'chihuahua',
    name: '吉娃娃',
    weight: [1.5, 3],
    looks: { coat: '#DDAE7C', ears: '#CC9760', earShape: 'pointed', muzzle: '#F7E4CD' },
  },
  {
    key: 'pomeranian',
    name: '博美',
    isCommon: true,
    weight: [1.8, 3.5],
    looks: { coat: '#F2B36B', ears: '#E09A4B', earShape: 'round', isCurly: true },
  },
  {
    key: 'schnauzer',
    name: '雪纳瑞',
    weight: [5, 9],
    looks: { coat: '#7C828B', ears: '#666C75', earShape: 'tipped', hasBeard: true, muzzle: '#E3E6EA' },
  },
  {
    key: 'dachshund',
    name: '腊肠犬',
    weight: [4, 9],
    looks: { coat: '#7A4A2C', ears: '#5E3720', earShape: 'long', brows: '#C98A55', muzzle: '#C98A55' },
  },
  {
    key: 'beagle',
    name: '比格犬',
    weight: [9, 14],
    looks: { coat: '#C98A55', ears: '#8A5732', earShape: 'long', blaze: '#FFFFFF' },
  },
  {
    key: 'german-shepherd',
    name: '德国牧羊犬',
    weight: [22, 40],
    looks: { coat: '#B98A5E', ears: '#5A4433', earShape: 'pointed', patch: '#B98A5E', muzzle: '#5A4433' },
  },
  {
    key: 'rural-dog',
    name: '中华田园犬',
    isCommon: true,
    weight: [9, 20],
    looks: { coat: '#D8AD77', ears: '#B98A5E', earShape: 'tipped' },
  },
];
