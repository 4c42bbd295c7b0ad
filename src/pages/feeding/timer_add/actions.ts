import { type ValueEvent, type WheelEntry, wheelPositions } from '#/kit/elements';
import { type AppConfig, type DeviceMember, type TimerEntry } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { changeFeedConfig, deviceUuidOf, takeOver } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

type TimerForm = Pick<TimerEntry, 'time' | 'weight' | 'week' | 'audioName'>;

export interface State {
  device_member: DeviceMember | null;
  formData: TimerForm;
  systemConfig: AppConfig | null;
  timePop: boolean;
  /** Where the wheels were last turned to; none before that. */
  timeBindValue: number[];
  weightPop: boolean;
  weightBindValue: number[];
  weekPop: boolean;
  title: string;
  /** The time under which the entry stood when it was opened; empty for a new one. */
  pagetime_log: string | null;
}
type Action = StoreAction<State>;
type Turned = ActionPayload<ValueEvent<number[]>>;

const newForm = (): TimerForm => ({
  time: '',
  weight: 0,
  week: [1, 2, 3, 4, 5, 6, 7],
  audioName: '系统默认',
});

const twoDigits = (value: number) => String(value).padStart(2, '0');
const figures = (count: number): WheelEntry[] =>
  Array.from({ length: count }, (_, value) => ({ label: twoDigits(value), value }));
export const timeRange = [figures(24), figures(60)];

/** The portions to choose from; none without the server's rule for them. */
export function weightRange({ systemConfig }: Pick<State, 'systemConfig'>): WheelEntry[][] {
  const rule = systemConfig?.data.rule_value;
  if (!rule) return [[]];
  const first = rule.startValue || 10;
  const count = Math.max(0, (rule.endValue || 20) - first + 1);
  return [Array.from({ length: count }, (_, more) => ({ label: `${first + more} g`, value: first + more }))];
}

export const isComplete = ({ time, weight, week }: TimerForm) => Boolean(time && weight > 0 && week.length);

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, goBack, request, singleFlight, withLoading } = pageActions(context);

  const onCreateState = (): State => ({
    device_member: null,
    formData: newForm(),
    systemConfig: null,
    timePop: false,
    timeBindValue: [],
    weightPop: false,
    weightBindValue: [],
    weekPop: false,
    title: '添加喂食计划',
    pagetime_log: null,
  });

  /** Whoever comes back to the app finds the entry as it was opened. */
  function seedForm({ commit }: Action) {
    const { timeData } = context.query;
    const opened = timeData && (JSON.parse(timeData) as Partial<TimerEntry> | null);
    if (!opened) return;
    const { time, weight, week, audioName } = opened;
    commit('setState', {
      'state.formData': time ? { time, weight, week, audioName } : newForm(),
      'state.title': time ? '修改喂食计划' : '添加喂食计划',
      'state.pagetime_log': time ?? null,
    });
  }

  async function loadMember({ commit }: Action) {
    const records = await takeOver('timer_index', deviceUuidOf(context));
    if (records) commit('setState', { 'state.device_member': records.device_member });
    else void alert('提示', '当前设备数据加载错误');
  }

  async function loadSystemConfig({ commit }: Action) {
    const { object } = await request<{ object?: AppConfig }>('config.get');
    commit('setState', { 'state.systemConfig': object ?? null });
  }

  async function onShow(action: Action) {
    seedForm(action);
    if (await checkNetStatus()) return;
    await Promise.all([loadMember(action), loadSystemConfig(action)]);
  }

  const setFlag =
    (sheet: 'timePop' | 'weightPop' | 'weekPop', isOpen: boolean) =>
    ({ commit }: Action) =>
      commit('setState', { [`state.${sheet}`]: isOpen });

  function turnTime({ commit }: Action, { data }: Turned) {
    commit('setState', { 'state.timeBindValue': data.detail.value });
  }

  function applyTime({ state, commit }: Action) {
    const time = wheelPositions(state.timeBindValue, timeRange).map(twoDigits).join(':');
    commit('setState', { 'state.formData.time': time, 'state.timePop': false });
  }

  async function openWeightSheet(action: Action) {
    action.commit('setState', { 'state.weightPop': true, 'state.weightBindValue': [0] });
    if (!action.state.systemConfig) await loadSystemConfig(action);
  }

  function turnWeight({ commit }: Action, { data }: Turned) {
    commit('setState', { 'state.weightBindValue': data.detail.value });
  }

  function applyWeight({ state, commit }: Action) {
    const range = weightRange(state);
    const [position] = wheelPositions(state.weightBindValue, range);
    const chosen = range[0]![position!];
    if (chosen) commit('setState', { 'state.formData.weight': chosen.value, 'state.weightPop': false });
  }

  function toggleDay({ state, commit }: Action, { context: { eventData } }: ActionPayload<unknown, number>) {
    const { week } = state.formData;
    const day = eventData! + 1;
    commit('setState', {
      'state.formData.week': week.includes(day)
        ? week.filter((other) => other !== day)
        : [...week, day].sort((one, other) => one - other),
    });
  }

  /** An entry takes the place of the one at its time. It feeds from now on, also when it was switched off before. */
  const save = singleFlight(async ({ state }: Action) => {
    const { device_member, formData, pagetime_log } = state;
    if (!isComplete(formData) || (await checkNetStatus())) return;
    const replaced = [formData.time, pagetime_log];
    const isStored = await withLoading(() =>
      changeFeedConfig(context, device_member!.data.device_uuid, ({ timerMode }) => {
        const others = timerMode.data.filter(({ time }) => !replaced.includes(time));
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
      onShow,
      func1: loadMember,
      loadSystemConfig,

      func3: setFlag('timePop', true),
      func16: turnTime,
      func5: applyTime,
      func6: setFlag('timePop', false),

      func7: openWeightSheet,
      func19: turnWeight,
      func10: applyWeight,
      func8: setFlag('weightPop', false),

      func12: setFlag('weekPop', true),
      func11: toggleDay,
      func13: setFlag('weekPop', false),

      func14: save,
    },
  };
}
