import { chinaDay, type FeedingLogEntry, ownerMembership, type Reply, type Returns } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { askDevice, currentDevice, deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

/** What was eaten, or fell. */
export type LogEntry = FeedingLogEntry & { id: string };

/** The server gives entries no id. These stay when new entries come before them; several that are alike are counted. */
function withIds(entries: readonly FeedingLogEntry[]): LogEntry[] {
  const counts: Record<string, number> = {};
  return entries.map((entry) => {
    const id = `${entry.created} ${entry.type} ${entry.weight}`;
    counts[id] = (counts[id] ?? 0) + 1;
    return { ...entry, id: `${id} ${counts[id]}` };
  });
}

export interface State extends ListState<LogEntry> {
  /** The day that is shown. */
  date: string;
  /** The sums that came last, and their day. */
  totals: (Returns<'eat.today_agg'> & { date: string }) | null;
  showTip: boolean;
}
type Action = StoreAction<State>;

/** The first entries of a day, for the next time that the page opens. */
type LastLog = Pick<State, 'date' | 'items'>;

const PAGE_LENGTH = 15;
const NEWS = ['deviceMemberUpdate', 'deviceEatUpdate'];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, request, toggle } = pageActions(context);
  // The line often opens while the first entries are still on their way: they need not be asked for again.
  const listen = deviceEvents(
    context,
    ({ type }) => context.store.state.ready && NEWS.includes(type) && list.reload(),
  );

  const onCreateState = (): State => ({
    ...listState(),
    date: chinaDay(),
    totals: null,
    showTip: false,
  });

  const keyOf = (membership: string) => `feed-data-device-member-${membership}`;

  function showLastLog({ state, patch }: Action) {
    const known = currentDevice(deviceUuidOf(context));
    const last =
      known &&
      (context.getGlobalLocals(keyOf(ownerMembership(known.device_member))) as LastLog | null | undefined);
    if (last?.date === state.date) patch({ items: last.items });
  }

  async function loadTotals(date: string, device_member_uuid: string) {
    const reply = await request('eat.today_agg', { date, pet_uuid: 'all', device_member_uuid });
    const { state, patch } = context.store;
    if (reply.status === 'error' || date !== state.date) return;
    patch({ totals: { ...reply, date } });
  }

  /** The entries of the chosen day; with the first of them come its totals. */
  const list = pagedList(context, PAGE_LENGTH, async (range): Promise<Reply<{ objects: LogEntry[] }>> => {
    const { date } = context.store.state;
    const device = await askDevice(context);
    if (device.status === 'error') return device;
    const membership = ownerMembership(device.device_member);
    const [reply] = await Promise.all([
      request('eat.feed_eat_list', {
        ...range,
        filters: {
          data__device_member_uuid: membership,
          data__start_time__gte: `${date}T00:00:00.000`,
          data__end_time__lte: `${date}T23:59:59.999`,
          data__weight__gt: 0,
        },
        order_by: [],
        select_related: { toone: { pet_uuid__pet: {}, video_uuid__video: {} } },
      }),
      range.offset === 0 && loadTotals(date, membership),
    ]);
    if (reply.status === 'error') return reply;
    const objects = withIds(reply.objects);
    if (range.offset === 0) {
      context.setGlobalLocals(keyOf(membership), {
        date,
        items: objects.slice(0, PAGE_LENGTH),
      } satisfies LastLog);
    }
    return { objects };
  });

  function onShow() {
    listen();
    return list.reload();
  }

  async function chooseDay({ patch }: Action, { data }: ActionPayload<string>) {
    if (!(await checkNetStatus())) return;
    patch({ date: data });
    await list.restart();
  }

  function openFeedVideo(_: Action, { context: { eventData } }: ActionPayload<unknown, string | undefined>) {
    if (eventData) openPage('eat_video_player', { uuid: eventData });
  }

  return {
    actions: {
      onCreateState,
      onLoad: showLastLog,
      onShow,
      handlePullRefresh: list.reload,
      handleScrollToLower: list.more,
      selectDay: chooseDay,
      toggleTip: toggle('state.showTip'),
      openFeedVideo,
      openMore: () => openPage('more_data', { uuid: deviceUuidOf(context) }),
    },
  };
}
