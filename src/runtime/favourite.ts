import { isUnanswered, type Video } from '#/records';

import { type PageContext } from './context';
import { pageActions } from './pageActions';

/** When the star of a record was last turned; Infinity while the server has yet to answer. */
const turned = new WeakMap<Video, number>();

/**
 * A list that was `asked` for at that time, to show in place of the last one. The server may have made it before a star was
 * turned: such a video keeps the record that shows.
 */
export const withTurnedStars = (list: Video[], shown: Video[], asked: number): Video[] =>
  list.map((video) => shown.find((it) => it.uuid === video.uuid && (turned.get(it) ?? 0) >= asked) ?? video);

/**
 * Makes a video a favourite, or no longer one: its star turns at once, and back again when the server refuses. `others` are
 * records of the same video that a page below shows. Resolves to whether it worked.
 */
export function favourites<S>(context: PageContext<S>) {
  const { checkNetStatus, reportRefusal, request } = pageActions(context);

  /** Each call turns the star over, also one whose answer got lost: so it is turned, three times at most, until it is as tapped. */
  async function ask(video_uuid: string, isFavourite: boolean) {
    for (let calls = 1; ; calls++) {
      const reply = await request('video.add_delete_video', { video_uuid });
      const isDone =
        reply.status === 'error' ? !isUnanswered(reply) : reply.object.data.active === isFavourite;
      if (isDone || calls === 3) return reply;
    }
  }

  async function turnStar(video: Video, others: Video[]): Promise<boolean> {
    if (!(await checkNetStatus())) return false;
    const turn = (isFavourite: boolean) => {
      for (const { data } of [video, ...others]) data.is_collect = isFavourite;
      // The records were changed in place; this shows them.
      context.store.commit('setState', {});
    };
    const before = Boolean(video.data.is_collect);
    turn(!before);
    const reply = await ask(video.uuid, !before);
    const isRefused = reportRefusal(reply);
    turn(isRefused ? before : reply.object.data.active);
    return Boolean(video.data.is_collect) !== before;
  }

  return async (video: Video, ...others: Video[]): Promise<boolean> => {
    const mark = (time: number) => [video, ...others].forEach((record) => turned.set(record, time));
    // Taps on a star that is being turned do nothing, those on other stars do.
    if (turned.get(video) === Infinity) return false;
    mark(Infinity);
    try {
      return await turnStar(video, others);
    } finally {
      mark(Date.now());
    }
  };
}
