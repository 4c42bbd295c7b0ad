/*
 * Lets the user choose the grams of one buffet portion, stores them in the feeder's configuration
 * and starts the buffet mode when the page is shown. Showing the page loads the device records and
 * the rule side by side, retries the records once if they did not come, and then hands them to the
 * mode runner. The state keeps the chosen portion next to the stored one, and the difference
 * between the two decides whether a reload may overwrite the choice and whether there is anything
 * to save. The limits are set on another page, which gets the rule through its query.
 */
import { type PageContext } from '#/runtime/context';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { changeFeedConfig, type DeviceRecords, deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { ruleOf, type RuleValue } from '../buffetRule';
import { runMode } from '../runMode';

export interface State extends DeviceState {
  /** Grams of a portion, as chosen here and as stored. */
  auto_weight: number;
  /**
   * The portion as last loaded or saved, null until records have come. It is the baseline against
   * which a choice counts as a change.
   */
  noChangeValue: number | null;
  ruleValue: RuleValue;
  /** The rule has been asked for. */
  ready: boolean;
  showTips: boolean;
}
type Action = StoreAction<State>;

const TIP_SHOWN = 'buffet-set-view';

/** The portion that the page shows: a stored one may lie outside today's range. */
export function portionOf({ auto_weight, ruleValue: { startValue, endValue } }: State): number {
  // Both bounds are included. With a range of 5 to 50, a stored 60 is shown as 5, while
  // auto_weight itself stays 60.
  return auto_weight >= startValue && auto_weight <= endValue ? auto_weight : startValue;
}

/**
 * The null check keeps the initial 10 from passing for a choice: without it, the first load of a
 * stored 12 would be taken for an unsaved change and the 12 would not be shown.
 */
export const isChanged = ({ auto_weight, noChangeValue }: State) =>
  noChangeValue !== null && auto_weight !== noChangeValue;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  // This passes show before its definition below, which works because function declarations are
  // hoisted. As a const arrow function it would throw here.
  const { onLoad, load, refresh } = devicePage(context, { show });

  const onCreateState = (): State => ({
    ...noDevice(),
    auto_weight: 10,
    noChangeValue: null,
    ruleValue: ruleOf(null),
    ready: false,
    showTips: false,
  });

  function show({ device, device_member }: DeviceRecords) {
    // The comparison in the patch still uses the old baseline. Stored 12, chosen 15, reloaded 14:
    // the page keeps 15, the baseline becomes 14, and the choice still counts as unsaved.
    const { state, patch } = context.store;
    const { autoOutWeight } = device_member.data.feed_config.buffetMode.data;
    patch({
      device,
      device_member,
      // What was chosen here stays until it is saved.
      auto_weight: isChanged(state) ? state.auto_weight : autoOutWeight,
      noChangeValue: autoOutWeight,
    });
  }

  async function showTipOnce({ patch }: Action) {
    if (await context.getStorage(TIP_SHOWN)) return;
    await context.setStorage(TIP_SHOWN, 'true');
    patch({ showTips: true });
  }

  /** The buffet runs from when it has been seen, unless the user left before it came. A gap in the network may lie between. */
  async function onShow(action: Action) {
    // Neither request waits for the other. If the settings are refused, the rule stays as
    // ruleOf(null) made it, and ready turns true all the same.
    const [records, settings] = await Promise.all([load(), request('config.get')]);
    if (settings.status !== 'error') action.patch({ ruleValue: ruleOf(settings.object.data.rule_value) });
    action.patch({ ready: true });
    if (records && context.isAlive) reportRefusal(settings, '操作错误(action70)');
    const seen = records ?? (await refresh());
    if (seen && context.isAlive) await showTipOnce(action);
    await runMode(context, seen, 'buffet', '操作错误(action113)');
  }

  const save = singleFlight(async ({ state, patch }: Action) => {
    if (!isChanged(state) || !(await checkNetStatus())) return;
    // Taken before the wait, so that the grams sent and the new baseline are the same number even
    // if the user picks another portion meanwhile. That later choice then still counts as unsaved.
    const portion = state.auto_weight;
    const isStored = await withLoading(() =>
      changeFeedConfig(context, deviceUuidOf(context), ({ buffetMode }) => {
        buffetMode.data.autoOutWeight = portion;
      }),
    );
    // The baseline stays as it was after a failure, so the portion still counts as changed and can
    // be saved again.
    if (!isStored) return;
    patch({ noChangeValue: portion });
    toast('编辑成功');
  });

  function openLimits({ state }: Action) {
    const { device, ruleValue } = state;
    if (device) openPage('buffet_index', { uuid: device.uuid, ruleValue: JSON.stringify(ruleValue) });
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func1: openLimits,
      func5: ({ patch }: Action, { data }: { data: number }) => patch({ auto_weight: data }),
      func3: save,
      func7: set({ 'state.showTips': false }),
    },
  };
}
