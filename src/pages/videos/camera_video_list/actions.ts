/*
 * Loads the member's recordings in one request and opens the player for a tapped one. Showing the
 * page and pulling it down both run `onShow`, which reloads the list.
 */
import { type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';

export function workflowStoreOptionsFactory(context: PageContext<ListState<Video>>) {
  const { openPage, request } = pageActions(context);

  // They come all at once, those that are still being made first. One that has failed is none.
  const list = pagedList(context, Infinity, async () => {
    const reply = await request('video.get_user_camera_video');
    if (reply.status === 'error') return reply;
    // `uploads` may be absent from the reply and then counts as empty. The filter keeps the order,
    // so uploads stay in front of finished recordings.
    const recordings = [...(reply.uploads ?? []), ...reply.objects];
    return { objects: recordings.filter(({ data }) => ['uploading', 'finish'].includes(data.state)) };
  });

  const play = (_: unknown, { context: { eventData } }: ActionPayload<unknown, Video>) =>
    openPage('eat_video_player', { page: 'camera_video_list', uuid: eventData.uuid });

  return {
    actions: {
      onCreateState: () => listState<Video>(),
      onShow: list.reload,
      func2: play,
    },
  };
}
