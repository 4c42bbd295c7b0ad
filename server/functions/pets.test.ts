/*
 * Runs the pet, feeder and food calls through the fixture, as named people who may see and change
 * different things. The fixture is loaded anew before each test, so pets and foods from one test
 * do not reach the next. That is why it is imported as a type alone here: a plain import would tie
 * the tests to a single instance.
 */
import type * as Fixture from '../test/fixture';

// The mock outlives resetModules, so each newly loaded fixture gets the silent push as well.
jest.mock('../base/socket', () => ({ push: () => {} }));

let server: typeof Fixture;
let home: ReturnType<typeof Fixture.home>;
beforeEach(() => {
  // The reset has to come first, or the next line would return the cached fixture with the records
  // of the test before.
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  home = server.home();
});

/**
 * The extra fields are spread last, so they may also replace the type.
 */
const create = async (who: string, name: string, more = {}) =>
  (await server.ask(who, 'pet.create', { formData: { name, type: 'cat', ...more } })).object;

test('a pet keeps what its form says of it, and takes nothing else from there', async () => {
  // The two membership fields are planted: a form must not be able to set them. The weight has one
  // decimal too many on purpose.
  const pet = await create('owner', '小橘', {
    gender: '2',
    birthday: '2023-04-18',
    weight: 5.24,
    member_uuid: 'somebody',
    device_member_uuid: home.memberships.owner.uuid,
  });
  // The weight 5.24 becomes 52.4 tenths, rounds to 52 and is kept as 5.2. The owner is the caller,
  // and no feeder is linked.
  expect(pet.data).toMatchObject({
    _type_display: '喵星人',
    _gender_display: '绝育GG',
    birthday_display: '2023-04-18',
    weight: 5.2,
    member_uuid: server.person('owner').uuid,
    device_member_uuid: '',
  });

  const update = (who: string, formData: object) => server.ask(who, 'pet.update', { id: pet.id, formData });
  // The whole data of the pet goes back as a form, display fields included. A weight of null
  // counts as not sent, so 5.2 stays.
  expect(await update('owner', { ...pet.data, type: 'dog', weight: null })).toMatchObject({
    object: { data: { name: '小橘', type: 'dog', _type_display: '汪星人', weight: 5.2 } },
  });
  // Only the empty name is refused; a single space is kept as it is.
  expect(await update('owner', { name: ' ' })).toHaveProperty('object.data.name', ' ');
  expect(await update('family', { name: '我的' })).toHaveProperty('message', '暂无权限');
  expect(await server.ask('family', 'pet.detail', { uuid: pet.uuid })).toEqual({ status: 'success' });
});

// The fourth name has eight letters where seven are allowed, 11 is above the ten kilograms, and 30
// February does not exist.
test.each([
  [{ type: 'cat' }, '请输入宠物名称'],
  [{ name: '', type: 'cat' }, '请输入宠物名称'],
  [{ name: '小橘' }, '请选择宠物类型'],
  [{ name: '小橘', type: 'fish' }, '参数错误'],
  [{ name: '小橘小橘小橘小橘', type: 'cat' }, '参数错误'],
  [{ name: '小橘', type: 'cat', weight: 11 }, '参数错误'],
  [{ name: '小橘', type: 'cat', birthday: '2023-02-30' }, '参数错误'],
])('the form %j is refused', async (formData, message) => {
  expect(await server.ask('owner', 'pet.create', { formData })).toEqual({ status: 'error', message });
});

test('a feeder serves the pets that its members link to it, and each of them sees these', async () => {
  const [cat, other, sharers] = [
    await create('owner', '小橘'),
    await create('owner', '糯米'),
    await create('family', '豆豆'),
  ];
  // Each person links through their own membership, though all of these belong to the same feeder.
  const link = (who: keyof typeof home.memberships, pet: typeof cat, is_rela: boolean) =>
    server.ask(who, 'device.rela_pets', {
      pets: [{ ...pet, is_rela }],
      device_member_uuid: home.memberships[who].uuid,
    });
  // Everybody asks with the owner's membership, so a difference in the answers can only come from
  // who is asking.
  const served = async (who: string) =>
    (
      await server.ask(who, 'pet.list', {
        filters: { data__device_member_uuid: home.memberships.owner.uuid },
      })
    ).objects.map(({ data }: typeof cat) => data.name);

  await link('owner', cat, true);
  await link('owner', other, true);
  await link('family', sharers, true);
  // The viewer has linked no pet and still sees those of the other members.
  expect(await served('viewer')).toEqual(['小橘', '糯米', '豆豆']);
  expect(await served('stranger')).toEqual([]);
  expect(await link('family', cat, false)).toHaveProperty('message', '暂无权限');

  await link('owner', other, false);
  await server.ask('family', 'auto_group_pet.delete', { id: sharers.id });
  expect(await served('owner')).toEqual(['小橘']);
  // Unlinking a deleted pet succeeds because nothing is left to undo; linking it is refused.
  expect(await link('family', sharers, false)).toHaveProperty('status', 'success');
  expect(await link('family', sharers, true)).toHaveProperty('message', '暂无权限');
});

test('a food that somebody added is theirs alone', async () => {
  const add = (name: string) => server.ask('owner', 'category.create_cuz_food', { formData: { name } });
  expect(await add(' ')).toHaveProperty('message', '未填写宠粮名称');
  await add('鸡胸肉');
  const added = async (who: string) => (await server.ask(who, 'category.list_cuz_food')).objects;
  const [food] = await added('owner');
  expect(food.data).toMatchObject({ type: 'food', name: '鸡胸肉', is_cuz: true });
  expect(await added('family')).toEqual([]);
  // Knowing the uuid is not enough: the same filter finds the food for its owner and nothing for
  // the family member.
  const byUuid = { filters: { uuid: food.uuid } };
  expect((await server.ask('owner', 'category.list', byUuid)).objects).toHaveLength(1);
  expect((await server.ask('family', 'category.list', byUuid)).objects).toEqual([]);
});

test('a food is found by its name in either language', async () => {
  // The second name is also a property that plain objects inherit, which a careless word lookup
  // would trip over.
  for (const name of ['成犬粮 牛肉味', 'constructor'])
    server.records.categories.create({ type: 'food', name, image: '', is_cuz: false });
  const find = async (data__name__icontains: string) =>
    (await server.ask('owner', 'category.list', { filters: { data__type: 'food', data__name__icontains } }))
      .objects.length;
  // BEEF finds the Chinese name whatever its case, tuna matches neither food, and an empty search
  // finds both.
  expect([await find('牛肉'), await find('BEEF'), await find('tuna'), await find('')]).toEqual([1, 1, 0, 2]);
});
