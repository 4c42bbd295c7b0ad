import { type Reply, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';

export const GONE = '该视频已过期';

/** The video that a page was opened for; without one when it has been deleted. */
export async function findVideo<S>(context: PageContext<S>): Promise<Reply<{ video?: Video }>> {
  const { uuid } = context.query;
  // Asked without one, the server would choose.
  if (!uuid) return {};
  const reply = await pageActions(context).request('video.list', {
    limit: 1,
    offset: 0,
    filters: { uuid },
    order_by: [],
  });
  return reply.status === 'error' ? reply : { video: reply.objects[0] };
}
