/*
 * Checks the video service through the requests of several people around one device: its owner, a
 * family member, a viewer and a stranger. Before each test the clock is set to ten in the morning,
 * China time, and the server modules are loaded anew, so that records of one test don't reach the
 * next. Tests make records directly or through eat and keepLoops, let uploads finish by moving the
 * faked clock, and compare what server.ask answers to different people. The start of a share is
 * set by rewriting the created time of a membership.
 */
import type * as Shop from '../shop/orders';
import type * as Fixture from '../test/fixture';
import type * as Videos from '.';

jest.mock('../base/socket', () => ({ push: () => {} }));

/**
 * Reads the text as China's wall clock, whatever the time zone of the machine that runs the tests:
 * 10:00 here is 02:00 UTC.
 */
const at = (text: string) => Date.parse(`${text}.000+08:00`);
const seconds = (count: number) => jest.advanceTimersByTime(count * 1000);

/**
 * The imports above are types alone and vanish at runtime. The modules themselves are loaded in
 * beforeEach, after the registry has been reset.
 */
let server: typeof Fixture;
let cameras: typeof Videos;
let shop: typeof Shop;
let home: ReturnType<typeof Fixture.home>;
beforeEach(() => {
  // nextTick and setImmediate stay real, so that awaited requests which depend on them can finish
  // while the clock stands still. The time is set before the modules load, so whatever they date
  // while loading gets it too.
  jest.useFakeTimers({ now: at('2027-03-05T10:00:00'), doNotFake: ['nextTick', 'setImmediate'] });
  // Has to come before the three requires below. They then share one fresh set of modules, so a
  // record made through the fixture is the one that the cameras and the shop see.
  jest.resetModules();
  server = jest.requireActual<typeof Fixture>('../test/fixture');
  cameras = jest.requireActual<typeof Videos>('.');
  shop = jest.requireActual<typeof Shop>('../shop/orders');
  home = server.home();
});
afterEach(() => jest.useRealTimers());

/** A pet eats at this time, before the camera. */
function eat(time: string, weight = 12, pet_uuid = '') {
  const { eatings } = server.records;
  const meal = eatings.create(
    {
      device_uuid: home.device.uuid,
      device_member_uuid: home.memberships.owner.uuid,
      weight,
      pet_uuid,
      video_uuid: '',
      start_time: `${time}.000`,
      end_time: `${time}.000`,
    },
    { created: `${time}.000` },
  );
  cameras.filmMeal(meal);
  // The meal was created with an empty video_uuid, so it is read again to get what filming has
  // filled in. It stays empty when nothing was filmed.
  return eatings.get(meal.uuid)!.data.video_uuid;
}

/**
 * The range takes in its first midnight but not its second, so a video from 00:00:00 belongs to
 * the day that begins then. The nickname tells whose membership is looked at, not who asks.
 */
const dayOf = (nickname: keyof typeof home.memberships, day: string, next: string) => ({
  limit: 15,
  offset: 0,
  filters: {
    data__device_member_uuid: home.memberships[nickname].uuid,
    data__type: 'interest',
    data__state__in: ['finish'],
    data__start_time__range: [`${day}T00:00:00.000`, `${next}T00:00:00.000`],
  },
  order_by: ['-data__start_time'],
  collect_status: true,
});
const uuids = ({ objects }: { objects: { uuid: string }[] }) => objects.map(({ uuid }) => uuid);

it('makes a highlight of a meal, with its pet and grams, and shows the file once it is ready', async () => {
  const cat = server.records.pets.create({
    member_uuid: server.person('owner').uuid,
    device_member_uuid: home.memberships.owner.uuid,
    name: '小橘',
    image: 'pet-xiaoju.webp',
    type: 'cat',
    gender: '2',
    birthday: '',
    weight: 5,
  });
  const uuid = eat('2027-03-05T10:00:00', 12, cat.uuid);
  const look = async () => (await server.ask('owner', 'video.list', { filters: { uuid } })).objects[0].data;
  expect(await look()).toMatchObject({ state: 'uploading', summary: '小橘进食了12克', url: '', sprite: '' });
  // Without this step the faked clock would stand still and the video would stay in its uploading
  // state.
  seconds(25);
  const video = await look();
  expect(video).toMatchObject({
    state: 'finish',
    url: expect.stringMatching(/^http:\/\/localhost\/cdn\/.+\.mp4$/),
  });
  // The times carry no zone. Reading both as UTC shifts them equally, so their difference is still
  // right and can be held against the duration in seconds.
  expect(Date.parse(`${video.end_time}Z`) - Date.parse(`${video.start_time}Z`)).toBe(video.duration * 1000);
});

it('shows a device’s days to its members alone, and to sharers only what came after the share', async () => {
  // One video before the day in question, one on its very first moment and one in its evening,
  // which shows on which side midnight falls.
  const [before, midnight, later] = [
    eat('2027-03-03T12:00:00'),
    eat('2027-03-04T00:00:00'),
    eat('2027-03-04T18:00:00'),
  ];
  seconds(60);
  // Noon on the 4th lies between the second and the third video, so the share covers the last one
  // alone, though two of them are from that day.
  server.records.deviceMembers.update(home.memberships.family, { created: '2027-03-04T12:00:00.000' });
  // Everybody asks with the owner's membership, so the answers can differ by nothing but who is
  // asking.
  const list = async (nickname: string, day: string, next: string) =>
    uuids(await server.ask(nickname, 'video.list', dayOf('owner', day, next)));

  expect(await list('owner', '2027-03-03', '2027-03-04')).toEqual([before]);
  expect(await list('owner', '2027-03-04', '2027-03-05')).toEqual([later, midnight]);
  expect(await list('family', '2027-03-04', '2027-03-05')).toEqual([later]);
  expect(await list('stranger', '2027-03-04', '2027-03-05')).toEqual([]);
  const count = (nickname: string) =>
    server.ask(nickname, 'video.week_agg', { device_member_uuid: home.memberships.owner.uuid });
  // Days without a visible video are left out of the counts rather than given as 0, as the
  // family's answer shows below.
  expect((await count('owner')).aggs.agg1).toEqual({ '2027-03-03': 1, '2027-03-04': 2 });
  expect((await count('family')).aggs.agg1).toEqual({ '2027-03-04': 1 });
  expect((await count('stranger')).aggs.agg1).toEqual({});
});

it.each([
  ['no filter', {}],
  ['an empty uuid', { uuid: null }],
  ['another member', { data__member_uuid: 'somebody' }],
])('never widens a list: %s', async (_, filters) => {
  // The owner may see this video, so an empty list below comes from the filters and not from a
  // lack of videos.
  eat('2027-03-05T08:00:00');
  expect((await server.ask('owner', 'video.list', { filters })).objects).toEqual([]);
});

it('lets a sharer read of the meals from before the share, without their films', async () => {
  // The weights repeat the hours, 8 and 18, so the rows of the log can be told apart even where
  // the video's uuid is withheld.
  const [before, later] = [eat('2027-03-04T08:00:00', 8), eat('2027-03-04T18:00:00', 18)];
  seconds(60);
  server.records.deviceMembers.update(home.memberships.family, { created: '2027-03-04T12:00:00.000' });
  const filters = { data__device_member_uuid: home.memberships.owner.uuid };
  const log = async (nickname: string) =>
    (await server.ask(nickname, 'eat.feed_eat_list', { filters })).objects.map(
      ({ weight, video_uuid, poster }: Record<string, unknown>) => [weight, video_uuid, !!poster],
    );
  expect(await log('owner')).toEqual([
    [18, later, true],
    [8, before, true],
  ]);
  expect(await log('family')).toEqual([
    [18, later, true],
    [8, undefined, false],
  ]);
  const meals = await server.ask('family', 'eat.list', { filters });
  expect(meals.objects).toHaveLength(2);
  // Searches the whole answer as text, so the uuid would be noticed in whatever field it slipped
  // through.
  expect(JSON.stringify(meals)).not.toContain(before);
  expect(await server.ask('family', 'video.add_delete_video', { video_uuid: before })).toMatchObject({
    message: '暂无权限',
  });
});

it('shows a sharer the latest picture only if it was taken since the share', async () => {
  const { devices, storedFiles } = server.records;
  const poster = async (nickname: string) =>
    (await server.ask(nickname, 'device.user_get', { uuid: home.device.uuid })).object.data.poster;
  // The stored file comes first, so that the key already leads to a record, dated by the faked
  // clock, when the device takes it as its poster.
  const take = (key: string) => {
    storedFiles.create({ key, name: '', mimeType: 'image/jpeg', size: 1 });
    devices.update(home.device, { data: { poster: key } });
  };
  take('u/before.jpg');
  seconds(1);
  // The share begins at the very second to which the clock has just moved. The next picture is
  // taken at that same moment and still counts as taken since the share.
  server.records.deviceMembers.update(home.memberships.family, { created: '2027-03-05T10:00:01.000' });
  expect([await poster('owner'), await poster('family')]).toEqual(['u/before.jpg', 'blank.png']);
  take('u/since.jpg');
  expect(await poster('family')).toBe('u/since.jpg');
});

it('keeps each member’s favourites apart, last chosen first, and lets them go with the share', async () => {
  server.records.deviceMembers.update(home.memberships.family, { created: '2027-03-01T12:00:00.000' });
  const [first, second] = [eat('2027-03-05T08:00:00'), eat('2027-03-05T09:00:00')];
  // Moves the clock on by a second before each choice, because choices made at the same moment
  // could not be put in order. A refusal comes back as its message instead of true or false.
  const flip = async (nickname: string, video_uuid: string) => {
    seconds(1);
    const { object, message } = await server.ask(nickname, 'video.add_delete_video', { video_uuid });
    return object?.data.active ?? message;
  };
  expect([await flip('family', first!), await flip('family', second!)]).toEqual([true, true]);
  // Taking the first video out and choosing it again makes it the latest choice, which is why it
  // leads the list below although the second was chosen after it at first.
  expect([await flip('family', first!), await flip('family', first!)]).toEqual([false, true]);
  expect(await flip('stranger', first!)).toBe('暂无权限');
  const favourites = async (nickname: string) =>
    (await server.ask(nickname, 'video.get_user_collect_video', { limit: 40, offset: 0 })).objects.map(
      (it: { data: { video_uuid: string } }) => it.data.video_uuid,
    );
  expect(await favourites('family')).toEqual([first, second]);
  expect(await favourites('owner')).toEqual([]);

  await server.ask('family', 'device_member.delete', { id: home.memberships.family.id });
  expect(await favourites('family')).toEqual([]);
});

it('makes a highlight that waited once its owner submits it, and only then', async () => {
  // Five meals are fed so that one of their videos ends up waiting. The test looks that one up by
  // its state instead of relying on its position.
  const waiting = Array.from({ length: 5 }, (_, index) => eat(`2027-03-05T0${index}:30:00`));
  seconds(60);
  const states = async () =>
    (await server.ask('owner', 'video.list', { filters: { data__type: 'interest' } })).objects;
  const video = (await states()).find((it: { data: { state: string } }) => it.data.state === 'to_comment');
  expect(waiting).toContain(video.uuid);
  const submit = (nickname: string) =>
    server.ask(nickname, 'comment.aicheck_all_frame', { video_uuid: video.uuid });
  expect(await submit('family')).toMatchObject({ message: '暂无权限' });
  expect(await submit('owner')).toEqual({ status: 'success' });
  // The second request comes before the clock moves, so the video counts as submitted at once and
  // not just when it is finished.
  expect(await submit('owner')).toMatchObject({ message: '该视频已提交' });
  seconds(11);
  expect((await states()).every((it: { data: { state: string } }) => it.data.state === 'finish')).toBe(true);
});

it('leaves a deleted video nowhere', async () => {
  const uuid = eat('2027-03-05T08:00:00');
  // Makes the video a favourite first, so that deleting it has a favourite to take along.
  await server.ask('owner', 'video.add_delete_video', { video_uuid: uuid });
  const { id } = server.records.videos.get(uuid)!;
  expect(await server.ask('family', 'video.delete', { id })).toMatchObject({ message: '暂无权限' });
  expect(await server.ask('owner', 'video.delete', { id })).toEqual({ status: 'success' });
  expect(await server.ask('owner', 'video.delete', { id })).toMatchObject({ message: '该视频已过期' });
  expect(server.records.collects.all()).toEqual([]);
  // The meal itself outlives its video: the weight stays and the reference is emptied, so the log
  // has no link that leads nowhere.
  expect(server.records.eatings.all()[0]!.data).toMatchObject({ weight: 12, video_uuid: '' });
});

it('tells each member how many of today’s highlights they have not seen', async () => {
  // Yesterday's meal must not be counted, so the answer below is 2 and not 3.
  eat('2027-03-04T20:00:00');
  eat('2027-03-05T08:00:00');
  eat('2027-03-05T09:00:00');
  server.records.deviceMembers.update(home.memberships.viewer, { created: '2027-03-01T12:00:00.000' });
  const whose = { device_member_uuid: home.memberships.owner.uuid };
  const news = async (nickname: string) => {
    const { objects, meta } = await server.ask(nickname, 'video.get_today_video_count', whose);
    return [objects.length, meta.total_count];
  };
  expect(await news('owner')).toEqual([2, 2]);
  await server.ask('owner', 'video.multi_update_check_state', { is_check: true, ...whose });
  // Marking videos as seen lowers the second number, the unseen ones, for the owner alone. The
  // list keeps its length of 2 for both.
  expect([await news('owner'), await news('viewer')]).toEqual([
    [2, 0],
    [2, 2],
  ]);
});

it('records loops that never overlap or cross midnight, and shows what the owner’s plan keeps', async () => {
  const day = 24 * 3_600_000;
  const now = Date.now();
  // Although this window is nine days long, loops are filed for its last two days at most. The
  // next call adds the day up to now and drops what began over two days ago, so what remains
  // starts on the 3rd at 10:00.
  cameras.keepLoops(home.device, now - 9 * day, now - day);
  cameras.keepLoops(home.device, now - day, now);
  const loops = server.records.videos.all().map(({ data }) => data);
  expect(loops.length).toBeGreaterThan(8);
  loops.forEach(({ start_time, end_time }, index) => {
    expect(start_time.slice(0, 10)).toBe(end_time.slice(0, 10));
    // Each loop has to end before the next begins. The last one is held against a millisecond
    // after now, since it may end exactly now and the comparison is strict.
    expect(end_time < (loops[index + 1]?.start_time ?? '2027-03-05T10:00:00.001')).toBe(true);
  });

  const seenBy = async (nickname: string): Promise<string[]> => {
    // Asks without a limit of its own and turns the answer round, because the list starts with the
    // newest while loops starts with the oldest.
    const { objects } = await server.ask(nickname, 'video.list', {
      limit: 0,
      filters: { data__type: 'cycle' },
    });
    return objects.map(({ data }: { data: { start_time: string } }) => data.start_time).reverse();
  };
  // The plan costs 0 and counts as soon as the order is placed, so no payment step follows.
  const buyPlan = (video_save_hours: 24 | 48) => {
    const data = { name: '', image: '', price: 0, expire_days: 30, video_save_hours };
    const product = { uuid: '', data };
    shop.placeOrder({ member: server.person('owner'), membership: home.memberships.owner, product });
  };
  const since = (time: string) => loops.map(({ start_time }) => start_time).filter((it) => it >= time);
  expect(await seenBy('owner')).toEqual([]);
  buyPlan(24);
  expect(await seenBy('owner')).toEqual(since('2027-03-04T10:00:00.000'));
  buyPlan(48);
  expect(await seenBy('owner')).toEqual(since('2027-03-03T10:00:00.000'));
});

it('films each visit of a pet, but nobody in private', async () => {
  const { feeders, records } = server;
  const { device_id } = home.device.data;
  const look = () =>
    records.eatings.all().map(({ data }) => records.videos.get(data.video_uuid)?.data.summary);
  feeders.pressButton(device_id);
  feeders.petEats(device_id, 4);
  // Switching this on starts the private time: the next meal is still recorded, but without a
  // video, hence the undefined in the result.
  await server.ask('owner', 'mqtt.set_operate_device_camera', {
    switchStatus: 'on',
    device_member_uuid: home.memberships.owner.uuid,
  });
  feeders.petEats(device_id, 3);
  expect(look()).toEqual(['宠物进食了4克', undefined]);
});

it('leaves the owner of a deleted device the highlights, and nobody else anything', async () => {
  const uuid = eat('2027-03-05T10:00:00');
  // Adds loops beside the highlight, so the list after the deletion shows that they go while the
  // highlight stays.
  cameras.keepLoops(home.device, Date.now() - 24 * 3_600_000, Date.now());
  await server.ask('owner', 'device.delete', { id: home.device.id });
  expect(server.records.videos.all().map((it) => it.uuid)).toEqual([uuid]);
  const own = async (nickname: string) =>
    uuids(await server.ask(nickname, 'video.list', { filters: { data__type: 'interest' } }));
  expect([await own('owner'), await own('family')]).toEqual([[uuid], []]);
});

it('files a recording for whoever made it', async () => {
  // The family member's membership is of the owner's device, yet the recording must appear for the
  // family member alone, first as an upload and 21 seconds later as a video.
  cameras.keepRecording(home.memberships.family, Date.now() - 19_000, Date.now());
  const own = async (nickname: string) => {
    const { uploads, objects } = await server.ask(nickname, 'video.get_user_camera_video');
    return [uploads.length, objects.length];
  };
  expect([await own('family'), await own('owner')]).toEqual([
    [1, 0],
    [0, 0],
  ]);
  seconds(21);
  expect(await own('family')).toEqual([0, 1]);
});
