/*
 * Tests messages from the receiver's side: unread counts, the grouping by device, and invitations
 * to share a device. Everything goes through server.ask as a named person, and records are touched
 * directly only to set a scene. Each test loads the modules anew and gets a fresh home with a
 * device and its memberships.
 */
import type * as Fixture from '../test/fixture';

// Nothing is pushed to sockets, and below no first picture is kept; neither matters to what is
// tested here.
jest.mock('../base/socket', () => ({ push: () => {} }));
jest.mock('../feeder/camera/stills', () => ({ keepFirstPicture: async () => {} }));

type Shared = Awaited<ReturnType<typeof Fixture.ask>>;

let server: typeof Fixture;
let home: ReturnType<typeof Fixture.home>;
beforeEach(() => {
  // Without this, the records of one test would still be there in the next.
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  home = server.home();
});

let sent = 0;
/** A message, each a minute younger than the one before. */
function send(to: string, type: '1' | '2' | '3', summary: string, device_uuid = '') {
  // The count runs on across tests. That does no harm, since only the order of the created times
  // matters, and it keeps two messages from sharing one time.
  sent += 1;
  return server.records.messages.create(
    {
      type,
      member_uuid: server.person(to).uuid,
      name: summary,
      summary,
      description: '<img src="/cdn/cat.webp">',
      image: '',
      is_read: false,
      device_uuid,
    },
    { created: server.records.chinaTime(Date.now() + sent * 60_000) },
  );
}
/**
 * A type of null asks for no particular kind, and a limit of 0 for the counts alone.
 */
const list = (who: string, type: string | null, limit = 20) =>
  server.ask(who, 'member.get_user_message', { aggs: {}, limit, offset: 0, filters: { data__type: type } });

test('messages count as unread until their receiver clears their kind', async () => {
  send('owner', '1', 'first');
  send('owner', '1', 'second');
  send('owner', '2', 'event');
  const counts = { type1_count: 2, type2_count: 1, type3_count: 0 };
  // The newest comes first, and the counts cover the other kinds as well as the one listed.
  expect(await list('owner', '1')).toMatchObject({
    objects: [{ data: { summary: 'second' } }, { data: { summary: 'first' } }],
    count_aggs: counts,
  });
  expect(await list('owner', null, 0)).toMatchObject({ objects: [], count_aggs: counts });

  const clear = (who: string) => server.ask(who, 'member.clear_unread', { type: '1', unread: 2 });
  // Family has received nothing, so the call succeeds with a note and leaves the owner's messages
  // unread.
  expect(await clear('family')).toEqual({ status: 'success', msg: '暂无未读消息' });
  expect(await clear('owner')).toEqual({ status: 'success' });
  // Only kind 1 was cleared; the event of kind 2 still counts.
  expect(await list('owner', '1')).toMatchObject({ count_aggs: { type1_count: 0, type2_count: 1 } });
});

test('a device stands for its messages: with its name, the newest text, and a mark while one is unread', async () => {
  // A second device of the same owner, so that grouping has something to keep apart.
  const other = server.home('KSO01T0002').device;
  const old = send('owner', '3', 'old', home.device.uuid);
  send('owner', '3', 'other', other.uuid);
  const newest = send('owner', '3', 'newest', home.device.uuid);
  send('family', '3', 'for family', home.device.uuid);
  // The newest message is read while the old one is not, so the text and the mark of the device's
  // row come from different messages.
  await server.ask('owner', 'auto_group_message.update', { id: newest.id, formData: { is_read: true } });
  const { uuid, id, data } = home.device;
  // Three messages of the owner become two rows, one for each device. The row carries the id and
  // uuid of the device, not of a message. Two are unread, 'old' and 'other'; the one for family
  // does not count.
  expect(await list('owner', '3')).toMatchObject({
    objects: [
      { id, uuid, data: { name: data.name, summary: 'newest', is_read: false } },
      { uuid: other.uuid },
    ],
    count_aggs: { type3_count: 2 },
  });

  const history = await server.ask('owner', 'message.web_list', {
    filters: { data__device_uuid: uuid, data__type: '3' },
  });
  // Neither the other device's message nor the one for family shows up here.
  expect(history.objects.map((it: Shared) => it.data.summary)).toEqual(['newest', 'old']);
  // It was stored with a path alone; the answer puts the origin before it.
  expect(history.objects[0].data.description).toBe('<img src="http://localhost/cdn/cat.webp">');

  const strangers = { id: old.id, formData: { is_read: true } };
  expect(await server.ask('family', 'auto_group_message.update', strangers)).toHaveProperty(
    'message',
    '暂无权限',
  );
  // Reading another's message gives an empty list, where changing it gives a refusal.
  expect(await server.ask('family', 'message.web_list', { filters: { uuid: old.uuid } })).toMatchObject({
    objects: [],
  });
});

describe('an invitation to share a device', () => {
  // The membership is the owner's whoever asks, which is what makes an invitation by family a
  // forbidden one.
  const invite = (invited: string, by: keyof typeof home.memberships = 'owner') =>
    server.ask(by, 'device_member.share_invite', {
      member_uuid: server.person(invited).uuid,
      device_member_uuid: home.memberships.owner.uuid,
    });
  // The newest message of kind 1, which is the invitation just sent.
  const received = async (who: string) => (await list(who, '1')).objects[0];
  const agree = async (who: string, message: Shared) =>
    server.ask(who, 'device_member.agree_share_invite', { message_id: message.id });
  // Gives the auth of the person's membership, or undefined where there is none.
  const isMember = async (who: string) =>
    (await server.ask(who, 'device.user_get', { uuid: home.device.uuid })).device_member?.data.auth;

  test('makes its receiver a member once they agree, with the permission that the owner gives', async () => {
    const { deviceMembers, siteusers } = server.records;
    // Has to be set before the guest agrees, as the '3' expected further down comes from here.
    deviceMembers.update(home.memberships.owner, { data: { default_share: '3' } });
    const guest = siteusers.byId(server.person('guest').data.siteuser_id)!;
    siteusers.update(guest, { data: { mobile: '13900000001' } });
    expect(await invite('guest')).toEqual({ status: 'success' });
    // While the first invitation waits for an answer, a second one is refused.
    expect(await invite('guest')).toHaveProperty('message', '邀请已发送，请等待对方处理');
    const message = await received('guest');
    expect(message.data).toMatchObject({
      name: '共享设备邀请',
      device_uuid: home.device.uuid,
      is_read: false,
    });
    // The thief knows the message's id but is not its receiver.
    expect(await agree('thief', message)).toHaveProperty('message', '暂无权限');
    expect(await isMember('guest')).toBeUndefined();

    expect(await agree('guest', message)).toHaveProperty('object.result', 'ok');
    expect(await isMember('guest')).toBe('3');
    // Agreeing marks the message as read and takes the device out of it.
    expect((await received('guest')).data).toMatchObject({ device_uuid: '', is_read: true });
    // On another phone it still waits.
    expect(await agree('guest', message)).toHaveProperty('object.result', 'ok');

    const sharers = await server.ask('owner', 'device_member.list', {
      filters: { data__parent_device_member_uuid: home.memberships.owner.uuid },
      order_by: [],
    });
    expect(sharers.objects).toHaveLength(3);
    // Many have no name to tell them by.
    const numbers = sharers.objects.map((it: Shared) => it.data.member_uuid__toone.data.mobile);
    expect(numbers).toContain('13900000001');
    // Searches the whole answer as text, so that such a field is found at any depth.
    expect(JSON.stringify(sharers)).not.toMatch(/token|wifi/);
    // The others see themselves alone.
    const own = await server.ask('family', 'device_member.list', { filters: {} });
    expect(own.objects).toMatchObject([{ data: { nickname: 'family' } }]);

    const { id } = sharers.objects.find((it: Shared) => it.data.nickname === 'guest');
    await server.ask('owner', 'device_member.delete', { id });
    // The same message answered 'ok' while the guest was a member. After the removal it must not
    // let them in again.
    expect(await agree('guest', message)).toHaveProperty('object.result', 'invalid');
    expect(await isMember('guest')).toBeUndefined();
  });

  test('is void once it was refused, or the device has gone', async () => {
    await invite('guest');
    const refused = await received('guest');
    // Refusing names the message by uuid, agreeing by id.
    await server.ask('guest', 'device_member.refuse_share_invite', { message_uuid: refused.uuid });
    expect(await agree('guest', refused)).toHaveProperty('object.result', 'invalid');

    // A refused invitation no longer blocks a new one, unlike one still waiting.
    expect(await invite('guest')).toHaveProperty('status', 'success');
    await server.ask('owner', 'device.delete', { id: home.device.id });
    // The list may hold both invitations, so the one that still names a device is picked.
    const left = (await list('guest', '1')).objects.find((it: Shared) => it.data.device_uuid);
    // Also once its owner has set it up anew.
    await new Promise((resolve) => setTimeout(resolve, 2));
    await server.ask('owner', 'device.get_create', { device_id: home.device.data.device_id });
    // The device_id exists again, yet the invitation from before the deletion stays void.
    expect(await agree('guest', left)).toHaveProperty('object.result', 'invalid');
    expect(await isMember('guest')).toBeUndefined();
  });

  test.each([
    ['family', 'owner', '该用户已共享此设备'],
    ['owner', 'owner', '不能邀请自己'],
    ['guest', 'family', '暂无权限'],
  ] as const)('to %s by %s is refused', async (invited, by, message) => {
    // toEqual allows no further fields, so the answer is exactly the status and the message.
    expect(await invite(invited, by)).toEqual({ status: 'error', message });
  });
});
