import { cloudFunctions, fakeServer } from '#/test/fakeServer';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory as birthdayPage } from '../edit_birthday/actions';
import { workflowStoreOptionsFactory as namePage } from '../edit_nickname/actions';
import { workflowStoreOptionsFactory as sexPage } from '../edit_sex/actions';
import { workflowStoreOptionsFactory as weightPage } from '../edit_weight/actions';
import { workflowStoreOptionsFactory as hubPage } from './actions';

const text = (value: string) => ({ data: { detail: { value } } });

/** A server with one pet at most. */
function servePet(pet: Record<string, unknown> | null = null) {
  const served = { pet, refusal: '' };
  const store = ({ formData }: Record<string, unknown>) => {
    if (served.refusal) return { status: 'error', message: served.refusal };
    served.pet = { ...served.pet, ...(formData as object) };
    return { object: { id: 5, uuid: 'p5', data: served.pet } };
  };
  fakeServer(
    cloudFunctions({
      'pet.create': store,
      'pet.update': store,
      'pet.detail': () => (served.pet ? { object: { id: 5, uuid: 'p5', data: served.pet } } : {}),
    }),
  );
  return served;
}

async function openHub(query = {}) {
  const hub = fakePage(hubPage, query);
  await hub.context.store.dispatch('onLoad');
  await hub.show();
  return hub;
}

/** Opens the page of a field from the hub. */
async function openField<Page extends { show: () => Promise<unknown> }>(
  hub: Awaited<ReturnType<typeof openHub>>,
  open: () => Page,
): Promise<Page> {
  await hub.run('func2', { eventData: 'edit_nickname' });
  const field = open();
  await field.show();
  return field;
}

beforeEach(signInUser);

it('gathers a new pet field by field, and later changes never bring an older value back', async () => {
  const served = servePet();
  const hub = await openHub();
  await hub.run('func5');
  expect(hub.messages).toEqual(['请输入宠物名称']);

  const name = await openField(hub, () => fakePage(namePage));
  await name.run('func12', text('一二三四五六😀'));
  expect(name.state.formData!.name).toBe('一二三四五六');
  await name.run('func11');
  await hub.show('focus');
  expect([hub.state.formData!.name, served.pet]).toEqual(['一二三四五六', null]);

  await hub.run('func17', { data: 'new.jpg' });
  await hub.show('active');
  hub.state.formData!.type = 'cat';
  await hub.run('func5');
  expect(served.pet).toMatchObject({ name: '一二三四五六', image: 'new.jpg', type: 'cat' });

  const sex = await openField(hub, () => fakePage(sexPage));
  await sex.run('func11', { eventData: '4' });
  expect(served.pet).toMatchObject({ gender: '4' });
  await hub.show('focus');
  await hub.run('func17', { data: 'newer.jpg' });
  expect(served.pet).toMatchObject({ gender: '4', _gender_display: '绝育MM', image: 'newer.jpg' });
});

it('goes on with a pet that was left half entered, and never takes an existing one for it', async () => {
  const served = servePet();
  const first = await openHub();
  await first.run('func17', { data: 'first.jpg' });
  await first.context.store.dispatch('onUnload');
  expect((await openHub()).state.formData!.image).toBe('first.jpg');

  served.pet = { name: '糯米', type: 'cat' };
  const existing = await openHub({ uuid: 'p5' });
  expect(existing.state.formData).toEqual({ id: 5, name: '糯米', type: 'cat' });
  await openField(existing, () => fakePage(namePage));
  const next = await openHub();
  await next.run('func17', { data: 'next.jpg' });
  expect(next.state.formData).toEqual({ image: 'next.jpg' });
  await openField(existing, () => fakePage(namePage));
  await existing.context.store.dispatch('onUnload');
  expect((await openHub()).state.formData).toEqual({ image: 'pet-default.webp' });
});

it('goes back from a pet that somebody has deleted', async () => {
  servePet();
  const { state, messages, navigation } = await openHub({ uuid: 'p5' });
  expect([state.formData, messages]).toEqual([null, ['获取宠物信息失败！']]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

it.each([null, { name: '糯米', type: 'cat', image: 'old.jpg' }])(
  'keeps a picture that arrives while the name is typed: %j',
  async (pet) => {
    const served = servePet(pet);
    const hub = await openHub(pet ? { uuid: 'p5' } : {});
    const name = await openField(hub, () => fakePage(namePage));
    await name.run('func12', text('糯糯'));
    await hub.run('func17', { data: 'new.jpg' });
    await name.run('func11');
    void hub.show('focus');
    await new Promise((resolve) => setTimeout(resolve));
    expect(hub.state.formData).toMatchObject({ name: '糯糯', image: 'new.jpg' });
    if (pet) expect(served.pet).toMatchObject({ name: '糯糯', image: 'new.jpg' });
  },
);

it('keeps what was changed before, also while the server is slow or others change the pet', async () => {
  const served = servePet({ name: '糯米', type: 'cat' });
  const hub = await openHub({ uuid: 'p5' });
  const name = await openField(hub, () => fakePage(namePage));
  await name.run('func12', text('糯糯'));
  await name.run('func11');
  served.pet!.weight = 5.4;
  // The server has not answered yet.
  void hub.show('focus');
  await new Promise((resolve) => setTimeout(resolve));
  const sex = await openField(hub, () => fakePage(sexPage));
  await sex.run('func11', { eventData: '4' });
  expect(served.pet).toMatchObject({ name: '糯糯', gender: '4', weight: 5.4 });
});

it.each(['a new picture', 'a later answer'])('shows %s, not what was asked for before', async (later) => {
  const served = servePet({ name: '糯米', type: 'cat', image: 'old.jpg' });
  const hub = await openHub({ uuid: 'p5' });
  const deliver = hub.delay('pet.detail');
  const early = hub.show('focus');
  await new Promise((resolve) => setTimeout(resolve));
  if (later === 'a new picture') await hub.run('func17', { data: 'new.jpg' });
  else {
    served.pet!.image = 'new.jpg';
    await hub.show('focus');
  }
  deliver();
  await early;
  expect(hub.state.formData!.image).toBe('new.jpg');
});

it('stays on the page with what was chosen when the server refuses', async () => {
  const served = servePet({ name: '糯米', type: 'cat', weight: 25 });
  const hub = await openHub({ uuid: 'p5' });
  const weight = await openField(hub, () => fakePage(weightPage));
  expect(weight.state.formData!.weight).toBe(25);
  await weight.run('func10', { data: 0 });
  await weight.run('func11');
  await weight.run('func10', { data: 0.1 });
  served.refusal = '暂无权限';
  await weight.run('func11');
  await weight.show('active');
  expect(weight.state.formData!.weight).toBe(0.1);
  expect(weight.messages).toEqual(['体重应大于0.1千克！', '暂无权限']);
  expect(weight.navigation.goBack).not.toHaveBeenCalled();
});

it('takes a birthday of today from the first minute on in China, and none that is still to come', async () => {
  jest.useFakeTimers({ now: new Date('2027-03-04T16:01:00Z'), doNotFake: ['setTimeout', 'nextTick'] });
  const served = servePet({ name: '糯米', type: 'cat' });
  const birthday = await openField(await openHub({ uuid: 'p5' }), () => fakePage(birthdayPage));
  await birthday.run('func16', text('2027-03-06'));
  expect([birthday.state.birthday, birthday.messages]).toEqual(['2027-03-05', ['超出当前时间']]);
  await birthday.run('func16', text('2027-03-05'));
  await birthday.run('func11');
  expect(served.pet).toMatchObject({ birthday: '2027-03-05', birthday_display: '2027-03-05' });
  jest.useRealTimers();
});
