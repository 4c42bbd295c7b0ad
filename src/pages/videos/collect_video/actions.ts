/*
 * Pages through the favourites, 40 at a time, and opens the player for a tapped one. Showing the
 * page and pulling it down start over; scrolling to the end loads more.
 */
import { type Collect } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';

const PAGE_SIZE = 40;

export function workflowStoreOptionsFactory(context: PageContext<ListState<Collect>>) {
  const { openPage, request } = pageActions(context);
  const list = pagedList(context, PAGE_SIZE, (range) => request('video.get_user_collect_video', range));

  // The player is given the uuid of the video, not that of the favourite record.
  const play = (_: unknown, { context: { eventData } }: ActionPayload<unknown, Collect>) =>
    openPage('eat_video_player', { page: 'collect', uuid: eventData.data.video_uuid });

  return {
    actions: {
      onCreateState: () => listState<Collect>(),
      onShow: list.reload,
      func4: play,
      handlePullRefresh: list.reload,
      handleScrollToLower: list.more,
    },
  };
}
