/*
 * Edits the daily pause as a draft in the page's state and stores it as one window for all seven
 * days. Loading copies the stored pause into the state and remembers it as text; a later load
 * replaces the draft only if it still matches that text. The sheet works on one end at a time,
 * from time to wheel positions and back. A successful save leaves the page, a failed one keeps the
 * draft.
 */
import { type DeviceMember, isOn } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { changeFeedConfig, type DeviceRecords, deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { positionsOfTime, timeAt } from '../wheels';

/** The two ends of the pause. */
type End = 'start_time' | 'end_time';

/** The membership's pause switch shows what was chosen here, saved or not. */
export interface State extends DeviceState, Record<End, string> {
  timePop: boolean;
  /** Where the wheels stand. */
  timeBindValue: number[];
  /** The end that the sheet changes. */
  current_mode: End;
}
type Action = StoreAction<State>;

/**
 * The draft in the form in which it is stored, used both for saving and for telling whether
 * something changed. isOn turns a stored 1 into true, so both spellings of the switch compare as
 * equal.
 */
const choiceOf = ({ start_time, end_time, device_member }: State) => ({
  isOpen: isOn(device_member?.data.feed_config.catFoodMode.isOpen),
  data: [{ startTime: start_time, endTime: end_time, week: [1, 2, 3, 4, 5, 6, 7] }],
});

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { goBackSaying, keep, set, singleFlight, withLoading } = pageActions(context);
  const { onLoad, load } = devicePage(context, { show });

  const onCreateState = (): State => ({
    ...noDevice(),
    start_time: '00:00',
    end_time: '06:00',
    timePop: false,
    timeBindValue: [],
    current_mode: 'start_time',
  });

  // The draft as the last accepted load left it. It is kept outside the state because nothing on
  // the page shows it.
  let loaded = '';
  const chosen = (state: State) => JSON.stringify(choiceOf(state));

  function show({ device, device_member }: DeviceRecords) {
    const { state, patch } = context.store;
    // What was changed here stays until it is saved.
    if (state.device_member && chosen(state) !== loaded) return;
    // One window is edited here, the first. If none is stored, the times already in the state
    // stay, which on a first load are 00:00 and 06:00.
    const [window] = device_member.data.feed_config.catFoodMode.data;
    patch({
      device,
      // A copy: the switch writes into it, and other pages show what is stored.
      device_member: JSON.parse(JSON.stringify(device_member)) as DeviceMember,
      start_time: window?.startTime ?? state.start_time,
      end_time: window?.endTime ?? state.end_time,
    });
    // Must follow the patch, so that it describes the values just shown. Taken earlier, it would
    // make the next load look like an unsaved change and be ignored.
    loaded = chosen(state);
  }

  // The event data names the end and is also the field to read, so "22:30" sets the wheels to 22
  // and 30.
  function openSheet({ state, patch }: Action, { context: { eventData } }: ActionPayload<unknown, End>) {
    patch({
      current_mode: eventData,
      timeBindValue: positionsOfTime(state[eventData]),
      timePop: true,
    });
  }

  function applyTime({ state, commit }: Action) {
    // The field's path is built from the end for which the sheet was opened. The time and the
    // closing go in one commit.
    commit('setState', {
      [`state.${state.current_mode}`]: timeAt(state.timeBindValue),
      'state.timePop': false,
    });
  }

  const save = singleFlight(async ({ state }: Action) => {
    // Taken once before the wait, so the message at the end fits what was stored even if the
    // switch is flipped meanwhile.
    const catFoodMode = choiceOf(state);
    const isStored = await withLoading(
      () =>
        changeFeedConfig(context, deviceUuidOf(context), (config) => {
          // Replaces the whole pause, so further stored windows are dropped; the rest of the
          // configuration stays as it was handed in.
          config.catFoodMode = catFoodMode;
        }),
      { title: '配置中...', mask: false },
    );
    // Staying on the page keeps the draft, ready for another attempt.
    if (!isStored) return;
    await goBackSaying(catFoodMode.isOpen ? '操作成功' : '已保存，暂停未开启');
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: load,
      func3: openSheet,
      func10: keep('state.timeBindValue'),
      func5: applyTime,
      func6: set({ 'state.timePop': false }),
      func9: save,
    },
  };
}
