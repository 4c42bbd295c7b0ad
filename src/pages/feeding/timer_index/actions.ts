import {
  chinaDay,
  feedingPlanOf,
  momentOf,
  type SwitchValue,
  timedPortions,
  type TimerEntry,
  wholeGrams,
} from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import {
  changeFeedConfig,
  type DeviceRecords,
  deviceUuidOf,
  type FeedConfigCall,
  handOver,
} from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';
import { onNewDay } from '#/runtime/timers';

import { runMode } from '../runMode';

export interface State extends DeviceState {
  /** "edit": entries are marked, to be deleted. */
  mode: 'preview' | 'edit';
}
type Action = StoreAction<State>;
/** From a control of an entry, which comes by its place in the list. */
type EntryPayload<Data = unknown> = ActionPayload<Data, number>;

const ENTRIES = 'state.device_member.data.feed_config.timerMode.data';
export const entriesOf = ({ device_member }: Pick<State, 'device_member'>): TimerEntry[] =>
  device_member?.data.feed_config.timerMode.data ?? [];

const markedTimes = (state: State) =>
  entriesOf(state).flatMap(({ is_select, time }) => (is_select ? time : []));

/** Number and grams of the feedings that the plan gives today; none while it is paused. */
export function feedingsToday({ device, device_member }: State) {
  if (!device || !device_member) return { count: 0, grams: 0 };
  const today = chinaDay();
  const plan = feedingPlanOf(device, device_member);
  const portions = entriesOf({ device_member }).flatMap(({ time }) =>
    timedPortions(plan, momentOf(`${today}T${time}:00.000`)),
  );
  return { count: portions.length, grams: wholeGrams(portions.reduce((sum, weight) => sum + weight, 0)) };
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, confirm, openPage, singleFlight, toast, withLoading } = pageActions(context);

  const { onLoad, load, refresh, beforeRefresh } = devicePage(context, { show });
  // Somebody else may change the plan, too.
  const listen = deviceEvents(context, ({ type }) => type === 'deviceMemberUpdate' && refresh());

  const onCreateState = (): State => ({ ...noDevice(), mode: 'preview' });

  function show({ device, device_member }: DeviceRecords) {
    const { state, patch } = context.store;
    // Whoever comes back to the app finds what was marked.
    const marked = state.mode === 'edit' ? markedTimes(state) : [];
    for (const entry of entriesOf({ device_member })) entry.is_select = marked.includes(entry.time);
    patch({ device, device_member });
  }

  /** The page that leads here passes the device on. */
  function showPassedOn() {
    const passed = JSON.parse(context.query.pageInfo ?? 'null') as DeviceRecords | null;
    if (passed?.device_member.data.device_uuid === deviceUuidOf(context)) show(passed);
    // What the plan gives today is then another sum, and a pause has ended.
    onNewDay(context, () => context.isInFront() && load());
    return onLoad();
  }

  /** The plan runs from when it has been seen, unless the user left before it came. A gap in the network may lie between. */
  async function onShow() {
    listen();
    await runMode(context, (await load()) ?? (await refresh()), 'timer', '操作错误(action224)');
  }

  const changePlan = (change: (entries: TimerEntry[]) => TimerEntry[], calls?: FeedConfigCall[]) =>
    withLoading(() =>
      changeFeedConfig(
        context,
        deviceUuidOf(context),
        ({ timerMode }) => {
          timerMode.data = change(timerMode.data);
        },
        calls,
      ),
    );

  const switchEntry = singleFlight(
    async ({ state, commit }: Action, { data, context: { eventData } }: EntryPayload<boolean>) => {
      const entry = entriesOf(state)[eventData]!;
      if (!(await checkNetStatus())) return;
      const before = entry.isOpen;
      const isOpen = data ? 1 : 2;
      const set = (value: SwitchValue) => {
        const place = entriesOf(state).indexOf(entry);
        if (place >= 0) commit('setState', { [`${ENTRIES}[${place}].isOpen`]: value });
      };
      set(isOpen);
      const isStored = await beforeRefresh(
        changePlan((entries) =>
          entries.map((stored) => (stored.time === entry.time ? { ...stored, isOpen } : stored)),
        ),
      );
      if (!isStored) set(before);
      // Not waited for: the next entry may be switched meanwhile.
      void refresh();
    },
  );

  /** The entry page is given the entry, or any text for a new one. */
  async function openEntry({ state }: Action, { context: { eventData } }: ActionPayload) {
    const { device, device_member, mode } = state;
    if (mode === 'edit') return;
    if (device && device_member) await handOver('timer_index', { device, device_member });
    openPage('timer_add', { uuid: deviceUuidOf(context), timeData: JSON.stringify(eventData) });
  }

  function toggleMode({ state, patch }: Action) {
    patch({ mode: state.mode === 'edit' ? 'preview' : 'edit' });
  }

  function toggleMark({ state, commit }: Action, { context: { eventData } }: EntryPayload) {
    const { is_select } = entriesOf(state)[eventData]!;
    commit('setState', { [`${ENTRIES}[${eventData}].is_select`]: !is_select });
  }

  const deleteMarked = singleFlight(async ({ state, commit }: Action) => {
    const marked = markedTimes(state);
    if (!marked.length) return toast('未选中任何喂食计划');
    if (!(await confirm('是否确认删除？')) || !(await checkNetStatus())) return;
    const isStored = await changePlan(
      (entries) => entries.filter(({ time }) => !marked.includes(time)),
      ['device_member.update'],
    );
    if (isStored) {
      toast('操作成功');
      const rest = entriesOf(state).filter(({ time }) => !marked.includes(time));
      commit('setState', { [ENTRIES]: rest, 'state.mode': 'preview' });
    }
    void refresh();
  });

  return {
    actions: {
      onCreateState,
      onLoad: showPassedOn,
      onShow,
      func2: switchEntry,
      func3: openEntry,
      openAssistant: () => openPage('assist_set_feed', { uuid: deviceUuidOf(context) }),
      func5: toggleMode,
      func6: toggleMark,
      func7: deleteMarked,
    },
  };
}
