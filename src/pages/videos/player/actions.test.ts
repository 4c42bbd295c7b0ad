/*
 * Runs the player's actions on a fake page against a fake server: deleting, turning the star, a
 * favourite lookup that answers late, and sharing. `open` sets up the server, leaves a list of two
 * rows as the page below would, and shows the page. A test then runs an action by its key and
 * looks at the requests, the rows, the state and the way back.
 */
import { type Video } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { leaveList } from '../shownList';
import { playerActions } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

const video = (isFavourite: boolean) =>
  ({ id: 1, uuid: 'v1', data: { state: 'finish', url: '/a.mp4', is_collect: isFavourite } }) as Video;

/**
 * `query` says from where the player was opened. A `refusal` that is not empty makes both changing
 * requests answer with an error that carries it, while the lookups still succeed.
 */
async function open(query: object, { isFavourite = true, refusal = '' } = {}) {
  const calls: string[] = [];
  // Notes the name of a changing request before answering, so `calls` also holds the refused ones
  // but no lookups.
  const answer = (name: string, result: object) => ({
    [name]: () => {
      calls.push(name);
      return refusal ? { status: 'error', message: refusal } : result;
    },
  });
  fakeServer(
    cloudFunctions({
      'video.list': () => ({ objects: [video(isFavourite)] }),
      'config.get': () => ({ object: { data: { video_share_url: 'https://video.example' } } }),
      'collect.user_list': () => ({ objects: isFavourite ? [{}] : [] }),
      ...answer('video.delete', {}),
      ...answer('video.add_delete_video', { object: { data: { active: !isFavourite } } }),
    }),
  );
  const page = fakePage(playerActions(false), { uuid: 'v1', ...query });
  // The first row shares the uuid of the opened video, and the second is there to show that other
  // rows stay as they are.
  const rows = [video(isFavourite), { ...video(false), id: 2, uuid: 'v2' }];
  leaveList(page.context, 'tabbar', rows);
  await page.show();
  return { ...page, calls, rows, goneBack: () => page.navigation.goBack.mock.calls.length > 0 };
}

it('deletes a video, and its row in the list below', async () => {
  // `rows` is the very array that was left for the player, so a row that the action splices out is
  // missing here too.
  const { run, calls, rows, goneBack } = await open({ type: 'tabbar' });
  await run('func13');
  expect([calls, rows.map(({ uuid }) => uuid), goneBack()]).toEqual([['video.delete'], ['v2'], true]);
});

it.each([
  [true, ['video.add_delete_video']],
  [false, ['video.delete']],
])(
  'takes a video from the favourites without deleting it, as long as it is one: %s',
  async (isFavourite, expected) => {
    // In the second case `is_collect` is false, which `??=` keeps, so the action falls back to
    // deleting although the page came from the favourites.
    const { run, calls, goneBack } = await open({ page: 'collect' }, { isFavourite });
    await run('func13');
    expect([calls, goneBack()]).toEqual([expected, true]);
  },
);

it.each([{ type: 'tabbar' }, { page: 'collect' }])('stays when that is refused: %j', async (query) => {
  const { run, state, rows, messages, goneBack } = await open(query, { refusal: '暂无权限' });
  await run('func13');
  // The star, both rows and the page itself stay as they were.
  expect([state.video?.data.is_collect, rows.length, goneBack()]).toEqual([true, 2, false]);
  expect(messages).toEqual(['暂无权限']);
});

it('lights the star in the list below, too', async () => {
  const { run, rows } = await open({ type: 'tabbar' }, { isFavourite: false });
  await run('func15');
  expect(rows.map(({ data }) => data.is_collect)).toEqual([true, false]);
});

it('leaves a star as it was turned while the server still looked for the favourite', async () => {
  const { run, show, delay, state, context } = await open({});
  // Without a video the next show loads again instead of returning at once.
  state.video = null;
  const deliver = delay('collect.user_list');
  const shown = show();
  // Gives `load` a turn to reach the held lookup, so that func15 finds a video to turn.
  await new Promise((resolve) => setTimeout(resolve));
  await run('func15');
  deliver();
  await shown;
  expect(context.store.state.video?.data.is_collect).toBe(false);
});

it('offers nothing to share over another page', async () => {
  const { run, context, delay } = await open({});
  const sheet = jest.spyOn(context, 'showSystemShare');
  const answer = delay('config.get');
  // The share is started but not awaited, since it hangs on the held configuration until `answer`
  // runs; by then the page is no longer in front.
  const shared = run('func9');
  jest.spyOn(context, 'isInFront').mockReturnValue(false);
  answer();
  await shared;
  expect(sheet).not.toHaveBeenCalled();
});
