import { type Video } from '#/records';

import { type PageContext } from './context';
import { pageActions } from './pageActions';

/**
 * Makes a video a favourite, or no longer one: its star turns at once, and back again when the server refuses. `others` are
 * records of the same video that a page below shows. Resolves to whether it worked.
 */
export function favourites<S>(context: PageContext<S>) {
  const { checkNetStatus, reportRefusal, request } = pageActions(context);

  async function turnStar(video: Video, others: Video[]): Promise<boolean> {
    if (!(await checkNetStatus())) return false;
    const turn = (isFavourite: boolean) => {
      for (const { data } of [video, ...others]) data.is_collect = isFavourite;
      // The records were changed in place; this shows them.
      context.store.commit('setState', {});
    };
    const before = Boolean(video.data.is_collect);
    turn(!before);
    const reply = await request('video.add_delete_video', { video_uuid: video.uuid });
    const isRefused = reportRefusal(reply);
    turn(isRefused ? before : reply.object.data.active);
    return !isRefused;
  }

  /** Videos whose star is being turned: taps on it do nothing meanwhile, those on other stars do. */
  const running = new Set<string>();
  return async (video: Video, ...others: Video[]): Promise<boolean> => {
    if (running.has(video.uuid)) return false;
    running.add(video.uuid);
    try {
      return await turnStar(video, others);
    } finally {
      running.delete(video.uuid);
    }
  };
}
