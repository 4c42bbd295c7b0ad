/*
 * Lets the user change when the feeder fills the bowl, how much it gives in a day, and the bypass
 * switch. Loading fills absent limits with the rule's usual ones and builds the bowl's wheel from
 * the rule in the query. Opening a sheet turns the stored grams into wheel rows, and saving turns
 * the rows back into grams. One save action serves all three limits and applies the change to the
 * configuration it is handed, not to the page's own state.
 */
import { type BuffetData } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { changeFeedConfig, type DeviceRecords, deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { ruleOf, type RuleValue } from '../buffetRule';
import { gramRange, gramsAt, positionsOfGrams } from '../wheels';

export interface State extends DeviceState {
  /** Grams from which the bowl's limit can be chosen. */
  minWeightOption: ReturnType<typeof gramRange>;
  /**
   * At most one limit is saved at a time, yet each sheet has its own flag and wheel position, so
   * opening one does not disturb the other.
   */
  minSelectPop: boolean;
  maxSelectPop: boolean;
  /** Where the wheels stand. */
  minValue: number[];
  maxValue: number[];
}
type Action = StoreAction<State>;
type Limits = Omit<BuffetData, 'autoOutWeight'>;

/**
 * Independent of the rule, so it is built once for all pages. Row 99 is 5 + 99 * 5 = 500 g.
 */
export const maxWeightOption = gramRange(5, 1000, { step: 5 });
/** Where the wheel opens for a value that it does not offer. */
const USUAL_MINIMUM = 10;

/**
 * Must lead to the same object that limitsOf reads, since a save writes the chosen value through
 * this path and the rows read it there.
 */
const BUFFET = 'state.device_member.data.feed_config.buffetMode.data';
export const limitsOf = ({ device_member }: State): Limits | undefined =>
  device_member?.data.feed_config.buffetMode.data;

/** The rule that the portion page has handed on. */
function ruleIn({ ruleValue }: PageContext['query']): RuleValue {
  try {
    // Without a query the text 'null' is parsed, so a missing rule takes the same way as an
    // explicit null.
    return ruleOf(JSON.parse(ruleValue ?? 'null') as Partial<RuleValue> | null);
  } catch {
    return ruleOf(null);
  }
}

/** A feeder without limits has the usual ones; they are stored with the next change. */
const withUsualLimits = (data: BuffetData, { minWight, maxWight }: RuleValue): BuffetData => ({
  ...data,
  minWeight: data.minWeight === 0 ? 0 : data.minWeight || minWight,
  maxWeight: data.maxWeight === 0 ? 0 : data.maxWeight || maxWight,
});

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, keep, set, singleFlight, withLoading } = pageActions(context);
  const { onLoad, load, refresh, change } = devicePage(context, { show });
  // A change of the membership made elsewhere reloads this page; other device events are ignored.
  const listen = deviceEvents(context, ({ type }) => type === 'deviceMemberUpdate' && refresh());

  const onCreateState = (): State => ({
    ...noDevice(),
    minWeightOption: [[]],
    minSelectPop: false,
    maxSelectPop: false,
    minValue: [0],
    maxValue: [0],
  });

  function show({ device, device_member }: DeviceRecords) {
    const rule = ruleIn(context.query);
    const { buffetMode } = device_member.data.feed_config;
    // Filled in for display before the patch; nothing is sent here. A limit of 0 is a real choice
    // and stays, whereas an absent one becomes, with the usual rule, 10 or 500 g.
    buffetMode.data = withUsualLimits(buffetMode.data, rule);
    context.store.patch({
      device,
      device_member,
      minWeightOption: gramRange(rule.remain_min, rule.remian_max),
    });
  }

  function openMinimum({ state, patch }: Action) {
    const limits = limitsOf(state);
    if (!limits) return;
    const { minWeightOption } = state;
    // With a range of 5 to 20, a stored 25 has no row, so the wheel opens at 10 g instead. The
    // limit itself changes when the sheet is confirmed, not here.
    const isOffered = minWeightOption[0]!.some(({ value }) => value === limits.minWeight);
    patch({
      minSelectPop: true,
      minValue: positionsOfGrams(minWeightOption, isOffered ? limits.minWeight : USUAL_MINIMUM),
    });
  }

  function openMaximum({ state, patch }: Action) {
    const limits = limitsOf(state);
    if (!limits) return;
    patch({
      maxSelectPop: true,
      maxValue: positionsOfGrams(maxWeightOption, limits.maxWeight),
    });
  }

  const save = singleFlight(
    async (
      { state, patch }: Action,
      { data, context: { eventData: limit } }: ActionPayload<unknown, keyof Limits>,
    ) => {
      const limits = limitsOf(state);
      if (!limits || !(await checkNetStatus())) return;
      // Candidates for all three limits are worked out and the one named by the event is taken. A
      // wheel position without a row falls back to the present limit, and the bypass turns on for
      // exactly true.
      const chosen = {
        minWeight: gramsAt(state.minValue, state.minWeightOption) ?? limits.minWeight,
        maxWeight: gramsAt(state.maxValue, maxWeightOption) ?? limits.maxWeight,
        securityBypass: data === true,
      }[limit];
      // Both sheets close before the request, so they stay closed when it is refused; the rows
      // then show the stored value again.
      patch({ minSelectPop: false, maxSelectPop: false });
      await change(`${BUFFET}.${limit}`, chosen, () =>
        withLoading(() =>
          changeFeedConfig(
            context,
            deviceUuidOf(context),
            ({ buffetMode }) => {
              // The stored data may still lack limits, so they are filled in here again. Choosing
              // 12 g for the bowl on a new feeder thus also stores the usual 500 g for the day.
              const stored = withUsualLimits(buffetMode.data, ruleIn(context.query));
              buffetMode.data = { ...stored, [limit]: chosen };
            },
            ['mqtt.send_feed_config', 'device_member.update'],
          ),
        ),
      );
    },
  );

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow() {
        // Started before the load, so that an update arriving meanwhile can lead to a refresh.
        listen();
        return load();
      },

      func3: openMinimum,
      func6: keep('state.minValue'),
      func4: set({ 'state.minSelectPop': false }),

      func8: openMaximum,
      func7: keep('state.maxValue'),
      func9: set({ 'state.maxSelectPop': false }),

      func5: save,
    },
  };
}
