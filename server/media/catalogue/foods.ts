/** A pet food as its package looks. */
interface Food {
  /** Its picture is `food-KEY.webp`. */
  key: string;
  /**
   * In Chinese, for people to read; the picture carries no lettering, so it doesn't depend on
   * this.
   */
  name: string;
  /** Printed on the package. */
  code: string;
  /**
   * Picks the drawing from `packs` in drawPictures.ts. That table is typed by this union, so a new
   * kind of pack doesn't compile there until it has a drawing.
   */
  pack: 'bag' | 'can' | 'pouch';
  /**
   * Fills the package and also draws the taste icon on its white disc, so it has to stand out
   * against white.
   */
  colour: string;
  /** What is in it, as an icon of the library. */
  taste: string;
}

/**
 * Shared by the foods below, so changing one recolours several packages: this red is on
 * freeze-dried, cat-pouch and dog-beef.
 */
const RED = '#E2705C';
const ORANGE = '#F29A4A';
const YELLOW = '#F2C03D';
const GREEN = '#6FB07E';
const BLUE = '#6E9BD1';
const PINK = '#E58FA0';
const PURPLE = '#9A86C9';
const BROWN = '#A97B52';

/**
 * Each entry becomes one picture: cat-can-tuna is a `can` in blue with a fish on it, saved as
 * `food-cat-can-tuna.webp`. Keys must differ, or the later food replaces the earlier picture.
 * `default` is taken too, as `food-default.webp` is set after the foods and would win. The order
 * has no effect on the pictures, since they share one background.
 */
export const foods: readonly Food[] = [
  {
    key: 'cat-chicken',
    name: '成猫粮 鸡肉味',
    code: '6970000000017',
    pack: 'bag',
    colour: ORANGE,
    taste: 'drumstick',
  },
  {
    key: 'cat-salmon',
    name: '成猫粮 三文鱼味',
    code: '6970000000024',
    pack: 'bag',
    colour: BLUE,
    taste: 'fish',
  },
  { key: 'kitten', name: '幼猫奶糕粮', code: '6970000000031', pack: 'bag', colour: PINK, taste: 'milk' },
  {
    key: 'cat-rabbit',
    name: '无谷猫粮 兔肉味',
    code: '6970000000048',
    pack: 'bag',
    colour: GREEN,
    taste: 'rabbit',
  },
  {
    key: 'cat-indoor',
    name: '室内猫低脂粮',
    code: '6970000000055',
    pack: 'bag',
    colour: PURPLE,
    taste: 'leaf',
  },
  {
    key: 'cat-senior',
    name: '高龄猫护肾粮',
    code: '6970000000062',
    pack: 'bag',
    colour: BROWN,
    taste: 'heart-pulse',
  },
  {
    key: 'freeze-dried',
    name: '冻干双拼猫粮',
    code: '6970000000079',
    pack: 'bag',
    colour: RED,
    taste: 'beef',
  },
  {
    key: 'cat-can-tuna',
    name: '猫罐头 金枪鱼',
    code: '6970000000086',
    pack: 'can',
    colour: BLUE,
    taste: 'fish',
  },
  {
    key: 'cat-can-chicken',
    name: '猫罐头 鸡丝',
    code: '6970000000093',
    pack: 'can',
    colour: YELLOW,
    taste: 'drumstick',
  },
  {
    key: 'cat-can-shrimp',
    name: '猫罐头 虾肉',
    code: '6970000000109',
    pack: 'can',
    colour: PINK,
    taste: 'shrimp',
  },
  { key: 'cat-pouch', name: '猫餐包 牛肉', code: '6970000000116', pack: 'pouch', colour: RED, taste: 'beef' },
  {
    key: 'cat-pouch-egg',
    name: '猫餐包 蛋黄',
    code: '6970000000123',
    pack: 'pouch',
    colour: YELLOW,
    taste: 'egg',
  },
  { key: 'dog-beef', name: '成犬粮 牛肉味', code: '6970000000130', pack: 'bag', colour: RED, taste: 'beef' },
  {
    key: 'dog-small',
    name: '小型犬粮 鸡肉味',
    code: '6970000000147',
    pack: 'bag',
    colour: YELLOW,
    taste: 'drumstick',
  },
  { key: 'puppy', name: '幼犬粮 羊奶味', code: '6970000000154', pack: 'bag', colour: BLUE, taste: 'milk' },
  {
    key: 'dog-vegetable',
    name: '全犬种蔬菜粮',
    code: '6970000000161',
    pack: 'bag',
    colour: GREEN,
    taste: 'carrot',
  },
  {
    key: 'dog-joint',
    name: '老年犬关节粮',
    code: '6970000000178',
    pack: 'bag',
    colour: PURPLE,
    taste: 'bone',
  },
  {
    key: 'dog-can',
    name: '狗罐头 牛肉蔬菜',
    code: '6970000000185',
    pack: 'can',
    colour: GREEN,
    taste: 'beef',
  },
  {
    key: 'dog-pouch',
    name: '狗餐包 鸭肉',
    code: '6970000000192',
    pack: 'pouch',
    colour: ORANGE,
    taste: 'bird',
  },
  { key: 'oat', name: '燕麦鲜肉粮 2合1', code: '6970000000208', pack: 'bag', colour: BROWN, taste: 'wheat' },
];
