import { chinaDay, DAY, type HighlightOwner, momentOf, type Reply, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { favourites, withTurnedStars } from '#/runtime/favourite';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type SharedPage, type StoreAction } from '#/runtime/store';

import { leaveList, type ListName } from './shownList';

/** State of a page with the highlights of one day. */
export interface HighlightState extends ListState<Video> {
  /** Such as `2027-03-07`. */
  date: string;
  /** How many highlights each day has; null until that is known. */
  aggs: Record<string, number> | null;
}

export const highlightState = (): HighlightState => ({
  ...listState<Video>(),
  date: chinaDay(),
  aggs: null,
});

/** Whose highlights a page shows. */
export interface Source {
  /** How the server counts them. */
  owner: HighlightOwner;
  /** Which of them are listed. */
  filters: object;
  /** Older ones are not shown. */
  since?: string;
}

const PAGE_SIZE = 15;
const startOf = (day: string) => `${day}T00:00:00.000`;

/** What the two lists of highlights do alike. */
export function highlightActions<S extends HighlightState>(
  context: PageContext<S>,
  name: ListName,
  findSource: () => Promise<Reply<Source>>,
) {
  const { openPage, request } = pageActions(context);
  const toggleFavourite = favourites(context);
  const page: SharedPage<HighlightState> = context;

  const list = pagedList<Video, S>(context, PAGE_SIZE, async (range) => {
    const { date } = context.store.state;
    const source = await findSource();
    if (source.status === 'error') return source;
    const { filters, since = '' } = source;
    const [from, to] = [startOf(date), startOf(chinaDay(momentOf(date) + DAY))];
    const asked = Date.now();
    const reply = await request('video.list', {
      ...range,
      filters: {
        ...filters,
        data__type: 'interest',
        data__start_time__range: [since > from ? since : from, to],
      },
      order_by: ['-data__start_time'],
      collect_status: true,
    });
    if (reply.status === 'error') return reply;
    return { objects: withTurnedStars(reply.objects, context.store.state.items, asked) };
  });

  async function reload() {
    await list.reload();
    // The player may be open already.
    leaveList(context, name, context.store.state.items);
  }

  /** Also tells the server that the member has seen what there is. */
  async function loadCounts() {
    const source = await findSource();
    if (source.status === 'error') return;
    const [reply] = await Promise.all([
      request('video.week_agg', source.owner),
      request('video.multi_update_check_state', { is_check: true, ...source.owner }),
    ]);
    if (reply.status !== 'error') page.store.patch({ aggs: reply.aggs?.agg1 ?? {} });
  }

  /** The day on which the page was last seen. */
  let today = chinaDay();

  async function load() {
    const isOutdated = page.store.state.date === today && today !== chinaDay();
    today = chinaDay();
    // The player may have changed a star, or deleted a video: this shows it.
    page.store.patch(isOutdated ? { date: today } : {});
    await (isOutdated ? list.restart() : reload());
    await loadCounts();
  }

  function chooseDay({ patch }: StoreAction<HighlightState>, { data }: { data: string }) {
    patch({ date: data });
    return list.restart();
  }

  function play(video: Video) {
    leaveList(context, name, context.store.state.items);
    openPage('eat_video_player', { type: name, uuid: video.uuid });
  }

  return {
    load,
    play,
    reload,
    /** What `HighlightList` and the bar above it do on each page. */
    shared: {
      func3: (_: unknown, { context: { eventData } }: ActionPayload<unknown, Video>) =>
        toggleFavourite(eventData),
      func7: chooseDay,
      func18: () => openPage('collect_video'),
      handlePullRefresh: reload,
      handleScrollToLower: list.more,
    },
  };
}

/** Actions of a page with a list of highlights. */
export type HighlightActions = ReturnType<typeof highlightActions>['shared'] & {
  /** Opens a video. */
  func20: (action: never, payload: ActionPayload<unknown, Video>) => unknown;
};
