/*
 * Drives `favourites` against a fake server that answers 'video.add_delete_video', and checks that
 * the star turns before the reply, goes back on a refusal and is asked for again until it is as
 * tapped. The marks in `turned` are kept by record object, so each test makes its own videos.
 */
import { type Video } from '#/records';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { favourites } from './favourite';

beforeEach(signInUser);

const video = (is_collect: boolean) => ({ id: 1, uuid: 'v', created: '', data: { is_collect } }) as Video;

it('turns the star at once, wherever the video is shown, and back when the server refuses', async () => {
  // One reply for each tap that should reach the server. If the tap made meanwhile were sent too,
  // it would use up the refusal meant for the last one.
  const replies: object[] = [
    { status: 'success', object: { data: { active: true } } },
    { status: 'error', message: '该视频已过期' },
  ];
  fakeServer(cloudFunctions({ 'video.add_delete_video': () => replies.shift() }));
  const { context, messages } = fakePage(() => ({ actions: { onCreateState: () => ({}) } }));
  const favourite = favourites(context);
  const [shown, listed] = [video(false), video(false)];
  const stars = () => [shown.data.is_collect, listed.data.is_collect];

  const first = favourite(shown, listed);
  // A second tap while the first one works.
  void favourite(shown, listed);
  await Promise.resolve();
  await Promise.resolve();
  expect(stars()).toEqual([true, true]);
  expect(await first).toBe(true);
  // The star goes from true to false and, once refused, back to true, which is why both stars
  // still read true below.
  expect(await favourite(shown, listed)).toBe(false);
  expect([stars(), messages]).toEqual([[true, true], ['该视频已过期']]);
});

it('turns the next star while the first one works', async () => {
  const reply = { status: 'success', object: { data: { active: true } } };
  fakeServer(cloudFunctions({ 'video.add_delete_video': () => reply }));
  const { context } = fakePage(() => ({ actions: { onCreateState: () => ({}) } }));
  const favourite = favourites(context);
  // The lock belongs to the record, so the second row is free while the first is being turned.
  const rows = [video(false), { ...video(false), uuid: 'w' }];
  expect(await Promise.all(rows.map((row) => favourite(row)))).toEqual([true, true]);
});

// With a lost answer, the server's flag goes true (unheard), false, true, which takes all three
// calls. Where it was true already, it goes false, true and needs two.
it.each([
  ['an answer got lost', false, 1],
  ['another phone had turned it', true, 0],
])('leaves the star as it was tapped when %s', async (_, wasFavourite, lost) => {
  let active = wasFavourite;
  let answersToLose = lost;
  fakeServer(
    cloudFunctions({
      'video.add_delete_video': () => {
        // The flag turns before the failure, as when a server has done its work but the answer
        // never arrives.
        active = !active;
        if (answersToLose-- > 0) throw new TypeError('Failed to fetch');
        return { object: { data: { active } } };
      },
    }),
  );
  const { context, messages } = fakePage(() => ({ actions: { onCreateState: () => ({}) } }));
  const shown = video(false);
  expect(await favourites(context)(shown)).toBe(true);
  expect([shown.data.is_collect, active, messages]).toEqual([true, true, []]);
});
