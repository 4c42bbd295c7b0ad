import { groupByInitial, initialOf } from './initials';

it.each([
  ['一丁丂七丄丅丆万丈三上下丌不与丏', 'YDYQSXMWZSSXJBYM'],
  ['布偶英短柯基萨摩哈士奇吉娃贵宾', 'BOYDKJSMHSQJWGB'],
  ['长重藏', 'CCZ'],
  ['龥aZ1é', 'YAZ1É'],
])('finds the letters of %s', (names, letters) => expect([...names].map(initialOf).join('')).toBe(letters));

it('groups names by their letters in the language of the user, signs first', () => {
  const named = (name: string) => ({ data: { name } });
  const groups = groupByInitial(
    ['英国短毛猫', 'ankou', '柴犬', '1号粮', '阿比西尼亚猫', '', '逗宠玩具'].map(named),
    (name) => (name === '逗宠玩具' ? 'Pet toys' : name),
  );
  expect(groups.map(({ groupId, items }) => [groupId, ...items.map(({ data }) => data.name)])).toEqual([
    ['#', ''],
    ['1', '1号粮'],
    ['A', 'ankou', '阿比西尼亚猫'],
    ['C', '柴犬'],
    ['P', '逗宠玩具'],
    ['Y', '英国短毛猫'],
  ]);
});
