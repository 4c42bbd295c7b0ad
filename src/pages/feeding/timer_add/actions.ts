import { type AppConfig, type TimerEntry } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { changeFeedConfig } from '#/runtime/devices';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { ruleOf } from '../buffetRule';
import { gramRange, gramsAt, positionsOfGrams, positionsOfTime, timeAt } from '../wheels';

type TimerForm = Pick<TimerEntry, 'time' | 'weight' | 'week' | 'audioName'>;

export interface State extends DeviceState {
  formData: TimerForm;
  systemConfig: AppConfig | null;
  timePop: boolean;
  /** Where the wheels stand. */
  timeBindValue: number[];
  weightPop: boolean;
  weightBindValue: number[];
  weekPop: boolean;
  /** The days as they were when their sheet opened. */
  weekBefore: number[];
  title: string;
  /** The time under which the entry stood when it was opened; empty for a new one. */
  pagetime_log: string | null;
}
type Action = StoreAction<State>;

const newForm = (): TimerForm => ({
  time: '',
  weight: 0,
  week: [1, 2, 3, 4, 5, 6, 7],
  audioName: '系统默认',
});

/** The portions to choose from; none without the server's rule for them. */
export function weightRange({ systemConfig }: Pick<State, 'systemConfig'>) {
  const rule = systemConfig?.data.rule_value;
  if (!rule) return [[]];
  const { startValue, endValue } = ruleOf(rule);
  return gramRange(startValue, endValue, { unit: ' g' });
}

export const isComplete = ({ time, weight, week }: TimerForm) => Boolean(time && weight > 0 && week.length);

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, goBack, keep, reportRefusal, request, set, singleFlight, withLoading } =
    pageActions(context);
  const { onLoad, load } = devicePage(context, { orLast: 'timer_index' });

  const onCreateState = (): State => ({
    ...noDevice(),
    formData: newForm(),
    systemConfig: null,
    timePop: false,
    timeBindValue: [],
    weightPop: false,
    weightBindValue: [],
    weekPop: false,
    weekBefore: [],
    title: '添加喂食计划',
    pagetime_log: null,
  });

  function seedForm({ patch }: Action) {
    const { timeData } = context.query;
    const opened = timeData && (JSON.parse(timeData) as Partial<TimerEntry> | null);
    if (!opened) return;
    const form = newForm();
    const { time, weight = form.weight, week = form.week, audioName } = opened;
    patch({
      formData: time ? { time, weight, week, audioName } : form,
      title: time ? '修改喂食计划' : '添加喂食计划',
      pagetime_log: time ?? null,
    });
  }

  async function loadSystemConfig({ patch }: Action) {
    const reply = await request('config.get');
    if (reply.status !== 'error') patch({ systemConfig: reply.object });
    return reply;
  }

  async function onShow(action: Action, { onShowType }: ShowPayload) {
    // Later shows keep what was chosen meanwhile.
    if (onShowType === 'init') seedForm(action);
    await Promise.all([load(), loadSystemConfig(action)]);
  }

  function openTimeSheet({ state, patch }: Action) {
    patch({
      timePop: true,
      timeBindValue: positionsOfTime(state.formData.time),
    });
  }

  function applyTime({ state, commit }: Action) {
    commit('setState', { 'state.formData.time': timeAt(state.timeBindValue), 'state.timePop': false });
  }

  async function openWeightSheet(action: Action) {
    const { state, patch } = action;
    if (!state.systemConfig && reportRefusal(await loadSystemConfig(action))) return;
    const chosen = positionsOfGrams(weightRange(state), state.formData.weight);
    patch({ weightPop: true, weightBindValue: chosen });
  }

  function applyWeight({ state, commit }: Action) {
    const grams = gramsAt(state.weightBindValue, weightRange(state));
    if (grams) commit('setState', { 'state.formData.weight': grams, 'state.weightPop': false });
  }

  function openWeekSheet({ state, patch }: Action) {
    patch({ weekPop: true, weekBefore: state.formData.week });
  }

  function closeWeekSheet(
    { state, commit }: Action,
    { context: { eventData } }: ActionPayload<unknown, 'cancel' | 'save'>,
  ) {
    const week = eventData === 'cancel' ? state.weekBefore : state.formData.week;
    commit('setState', { 'state.weekPop': false, 'state.formData.week': week });
  }

  function toggleDay({ state, commit }: Action, { context: { eventData } }: ActionPayload<unknown, number>) {
    const { week } = state.formData;
    const day = eventData + 1;
    commit('setState', {
      'state.formData.week': week.includes(day)
        ? week.filter((other) => other !== day)
        : [...week, day].sort((one, other) => one - other),
    });
  }

  /** An entry takes the place of the one at its time. It feeds from now on, also when it was switched off before. */
  const save = singleFlight(async ({ state }: Action) => {
    const { formData, pagetime_log } = state;
    if (!isComplete(formData) || !(await checkNetStatus())) return;
    const replaced = [formData.time, pagetime_log];
    const isStored = await withLoading(() =>
      changeFeedConfig(context, shownDevice(state).device.uuid, ({ timerMode }) => {
        const others = timerMode.data.filter(({ time }) => !replaced.includes(time));
        // Somebody else has moved or deleted it: it would feed a second time.
        if (pagetime_log && others.length === timerMode.data.length)
          return { status: 'error', message: '记录不存在' };
        timerMode.data = [...others, { ...formData, isOpen: true }].sort((one, other) =>
          one.time < other.time ? -1 : 1,
        );
      }),
    );
    if (isStored) goBack();
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,

      func3: openTimeSheet,
      func16: keep('state.timeBindValue'),
      func5: applyTime,
      func6: set({ 'state.timePop': false }),

      func7: openWeightSheet,
      func19: keep('state.weightBindValue'),
      func10: applyWeight,
      func8: set({ 'state.weightPop': false }),

      func12: openWeekSheet,
      func11: toggleDay,
      func13: closeWeekSheet,

      func14: save,
    },
  };
}
