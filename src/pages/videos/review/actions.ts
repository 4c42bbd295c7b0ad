/*
 * Holds the state and actions for looking through one day's loop recordings. The query may set the
 * day and the minute; showing the page or tapping a day then looks up the device membership,
 * fetches that day in pages and hands the usable recordings to the state. Where the timeline comes
 * to rest decides what plays. Loads can overlap, so each one remembers its day and gives up when
 * the state has moved on to another.
 */
import { type TimelinePlace } from '#/components/RecordingTimeline';
import { chinaDay, type DeviceMember, ownerMembership, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceUuidOf, loadDevice } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';
import { pageTimers } from '#/runtime/timers';

type RecordMode = 'move' | 'all';
export interface State {
  /** Such as `2027-03-07`. */
  day: string;
  /** The loop recordings of that day. */
  videos: Video[];
  /** They have arrived, though there may be none. */
  ready: boolean;
  /**
   * Null also while the timeline rests where nothing was recorded.
   */
  currentVideo: Video | null;
  /** Where the timeline rests; full screen begins there. Null before it has come to rest. */
  minute: number | null;
  /** Counts what has been shown: each recording begins anew, also the same one. */
  shown: number;
  /**
   * Stays once found, and serves the loads of all later days.
   */
  device_member: DeviceMember | null;
  rate: number;
  ratePop: boolean;
  /** The controls over the picture. */
  showTool: boolean;
  showSelect: boolean;
  recordMode: RecordMode;
}
type Action = StoreAction<State>;

/**
 * In the order of the column. Each label must be readable by `Number`, as the number is what
 * reaches the state.
 */
export const rates = ['2.0', '1.5', '1.25', '1.0', '0.75', '0.5'];
export const NOTHING = '当前日期暂无录影';
const TOOLS_MS = 5000;
/**
 * Also marks the end: an answer with fewer records than this is taken for the last one.
 */
const PAGE_SIZE = 100;

/** The camera's recordings of one day, for the upright and the full-screen page. */
export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, goBack, openPage, reportRefusal, request, set, toggle } = pageActions(context);
  const { showFor } = pageTimers(context);
  const showTools = () => showFor('state.showTool', TOOLS_MS);

  const onCreateState = (): State => ({
    day: chinaDay(),
    videos: [],
    ready: false,
    currentVideo: null,
    minute: null,
    shown: 0,
    device_member: null,
    rate: 1,
    ratePop: false,
    showTool: true,
    showSelect: false,
    recordMode: 'move',
  });

  // A value of the wrong shape is ignored and the default stays: '2027-3-7' fails for want of
  // two-digit parts, and a missing minute is empty and fails too.
  function onLoad({ patch }: Action) {
    const { date = '', minute = '' } = context.query;
    if (/^\d{4}-\d\d-\d\d$/.test(date)) patch({ day: date });
    if (/^\d+$/.test(minute)) patch({ minute: Number(minute) });
  }

  // A failed lookup leaves the field null, so the next load tries again.
  async function findDevice({ state, patch }: Action): Promise<DeviceMember | null> {
    if (!state.device_member) {
      const records = await loadDevice(context);
      if (records) patch({ device_member: records.device_member });
    }
    // Read after the `patch` above, so it yields the fresh membership too.
    return state.device_member;
  }

  async function load(action: Action) {
    const { state, patch } = action;
    // Taken before the first wait, to be compared with `state.day` after each answer.
    const { day } = state;
    const member = await findDevice(action);
    if (!member) return;
    const videos: Video[] = [];
    for (let isMore = true; isMore;) {
      // The offset is the number of records so far. For 230 recordings the requests start at 0,
      // 100 and 200, and the 30 of the last end the loop; for exactly 200 a third, empty answer
      // ends it.
      const reply = await request('video.list', {
        limit: PAGE_SIZE,
        offset: videos.length,
        filters: {
          data__device_member_uuid: ownerMembership(member),
          data__type: 'cycle',
          data__start_time__gte: `${day}T00:00:00.000`,
          data__start_time__lte: `${day}T23:59:59.999`,
        },
        order_by: [],
      });
      // The day is compared first, so a refusal for a day that was left is not reported. Leaving
      // here also keeps `ready` false for a new day, and no half of a list is shown.
      if (state.day !== day || reportRefusal(reply)) return;
      videos.push(...reply.objects);
      isMore = reply.objects.length === PAGE_SIZE;
    }
    // One without its times has no place on the timeline.
    const placed = videos.filter(({ data }) => data.start_time && data.end_time);
    patch({ videos: placed, ready: true });
  }

  function onShow(action: Action) {
    showTools();
    return load(action);
  }

  // Days are text of fixed width with the year first, so `>` orders them by date: '2027-03-10'
  // comes after '2027-03-09'.
  function chooseDay(action: Action, { context: { eventData: day } }: ActionPayload<unknown, string>) {
    if (day > chinaDay()) return alert('提示', NOTHING);
    // Another day clears everything that belonged to the old one before loading. A tap on the same
    // day keeps what is shown and just loads again, which is the way to retry after a refusal.
    if (day !== action.state.day) {
      action.patch({
        day,
        videos: [],
        ready: false,
        currentVideo: null,
        minute: null,
      });
    }
    return load(action);
  }

  // `shown` goes up on each rest, also on one without a recording, which empties the picture.
  function play({ state, patch }: Action, { data: { minute, recording } }: { data: TimelinePlace }) {
    patch({ currentVideo: recording ?? null, minute, shown: state.shown + 1 });
  }

  // Any tap closes the column of rates, and then turns the tools off or calls them up for their
  // time.
  function tapPicture({ state, patch }: Action) {
    patch({ ratePop: false });
    if (state.showTool) patch({ showTool: false });
    else showTools();
  }

  function chooseMode({ patch }: Action, { context: { eventData } }: ActionPayload<unknown, RecordMode>) {
    patch({ recordMode: eventData, showSelect: false });
  }

  function chooseRate({ patch }: Action, { context: { eventData } }: ActionPayload<unknown, number>) {
    patch({ rate: eventData, ratePop: false });
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func2: toggle('state.showSelect'),
      func4: chooseMode,
      func5: chooseDay,
      func9: play,
      func10: showTools,
      func11: tapPicture,
      // The names must match what `onLoad` reads from the query, hence `date` for the day.
      func15: ({ state: { day, minute } }: Action) =>
        openPage('video_review_fs', { date: day, minute, uuid: deviceUuidOf(context) }),
      func16: set({ 'state.ratePop': true }),
      func18: chooseRate,
      clickToBack: goBack,
    },
  };
}
