/*
 * Holds the state and handlers of a page that shows meals and one month's figures, for a single
 * pet or for the whole lot. Showing the page resets the choice, loads the device, then fetches
 * pets, meals and figures side by side. Picking a pet or confirming a month fetches the figures
 * anew. Both go through choose before loadMonth, which reads month and pet from the state rather
 * than from arguments.
 */
import { type WheelEntry, wheelPositions, type WheelValue } from '#/kit/elements';
import { chinaDay, type Eating, type ListedPet, monthsOf, type Returns } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

/** A pet; "all" of them; or "null" for those that the feeder doesn't know. */
export type PetTab = Pick<ListedPet, 'uuid' | 'data'>;

export interface State extends DeviceState {
  /**
   * Once loaded, the list runs from everybody through the real pets to strangers; it is empty
   * before that.
   */
  pets: PetTab[];
  /** Its uuid. */
  select_pet: string;
  /** `2027-03` */
  selectMonth: string;
  /** Of the chosen month and pet; nothing while it is not known. */
  month: Returns<'eat.month_agg'> | null;
  /**
   * Up to 100 meals of the membership, whatever month or pet is chosen.
   */
  eatings: Eating[];
  monthPop: boolean;
  /** Where the wheels stand. */
  monthValue: number[];
  ready: boolean;
}
type Action = StoreAction<State>;

/**
 * The uuids of these two are plain strings that go to the server as pet_uuid, like a real one.
 */
const everybody: PetTab = { uuid: 'all', data: { name: '全部', image: 'pet-all' } };
const strangers: PetTab = { uuid: 'null', data: { name: '未分类', image: 'pet-unknown' } };

/**
 * The first seven characters of a day such as 2027-03-15 give 2027-03.
 */
const currentMonth = () => chinaDay().slice(0, 7);

/** Last year and this one, and the months of the chosen one up to now. */
export function monthRange(positions: WheelValue): Required<WheelEntry<string>>[][] {
  const thisYear = Number(chinaDay().slice(0, 4));
  const years = [thisYear - 1, thisYear].map((year) => ({ label: year, value: String(year) }));
  // The year is settled first, because the months on the second wheel depend on it.
  const [position] = wheelPositions(positions, [years]);
  const months = monthsOf(Number(years[position!]!.value), `${thisYear - 1}-01`, currentMonth());
  // 2027-03 is labelled 03 but keeps its full value, which can be stored as selectMonth unchanged.
  return [years, months.map((month) => ({ label: month.slice(5), value: month }))];
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { keep, openPage, reportRefusal, request, set, toast } = pageActions(context);

  const { onLoad, load, fail } = devicePage(context, { isReady: () => context.store.state.ready });

  const onCreateState = (): State => ({
    ...noDevice(),
    pets: [],
    select_pet: everybody.uuid,
    selectMonth: currentMonth(),
    month: null,
    eatings: [],
    monthPop: false,
    monthValue: [],
    ready: false,
  });

  const membershipOf = ({ device_member }: State) => device_member?.uuid;

  async function loadPets({ state, patch }: Action) {
    const filters = { data__device_member_uuid: membershipOf(state) };
    const reply = await request('pet.list', { limit: 1000, offset: 0, filters });
    if (reply.status !== 'error') patch({ pets: [everybody, ...reply.objects, strangers] });
    return reply;
  }

  async function loadEatLog({ state, patch }: Action) {
    const reply = await request('eat.list', {
      limit: 100,
      offset: 0,
      filters: { data__device_member_uuid: membershipOf(state) },
      order_by: [],
      select_related: { toone: { pet_uuid__pet: {}, video_uuid__video: {} } },
    });
    if (reply.status !== 'error') patch({ eatings: reply.objects });
    return reply;
  }

  async function loadMonth({ state, patch }: Action) {
    // Copies of what is asked for, to compare with the live state once the answer is in: if one
    // pet's figures arrive after another was picked, they are dropped.
    const { selectMonth, select_pet } = state;
    const device_member_uuid = membershipOf(state);
    if (!device_member_uuid) return undefined;
    const reply = await request('eat.month_agg', {
      month: selectMonth,
      pet_uuid: select_pet,
      device_member_uuid,
    });
    // Something else has been chosen since.
    if (selectMonth !== state.selectMonth || select_pet !== state.select_pet) return undefined;
    patch({ month: reply.status === 'error' ? null : reply });
    return reply;
  }

  /** The former figures go at once with another month or pet. */
  function choose({ state, patch }: Action, selectMonth: string, select_pet: string) {
    // Choosing the same again keeps the figures on screen while they are fetched anew.
    const isSame = selectMonth === state.selectMonth && select_pet === state.select_pet;
    patch({ selectMonth, select_pet, month: isSame ? state.month : null, monthPop: false });
  }

  /** Each time the page shows, it begins with this month and all pets. */
  async function onShow(action: Action) {
    const { patch } = action;
    choose(action, currentMonth(), everybody.uuid);
    if (!(await load())) return;
    // These wait for load, since their requests take the membership from the state.
    const replies = await Promise.all([loadPets(action), loadEatLog(action), loadMonth(action)]);
    // Told once, however many are missing.
    if (replies.some((reply) => reportRefusal(reply))) fail();
    else patch({ ready: true });
  }

  async function selectPet(action: Action, { context: { eventData } }: ActionPayload<unknown, string>) {
    choose(action, action.state.selectMonth, eventData);
    reportRefusal(await loadMonth(action));
  }

  function openMonthPicker({ state: { selectMonth }, patch }: Action) {
    const [years] = monthRange([]);
    // With 2026 and 2027 on the wheel, 2026-11 starts with 2026 and gives position 0; its month is
    // then sought in that year's list.
    const year = years!.findIndex(({ value }) => selectMonth.startsWith(value));
    const month = monthRange([year])[1]!.findIndex(({ value }) => value === selectMonth);
    patch({ monthPop: true, monthValue: [year, month] });
  }

  async function confirmMonth(action: Action) {
    const { state } = action;
    const range = monthRange(state.monthValue);
    // Position 11 of a full year has no match in a year that has run to March, so positions are
    // resolved against the rebuilt range before use.
    const [, position] = wheelPositions(state.monthValue, range);
    choose(action, range[1]![position!]!.value, state.select_pet);
    reportRefusal(await loadMonth(action));
  }

  // A meal without a video has nothing to play, so an empty uuid ends in a toast.
  function openEatRecord({ state }: Action, { context: { eventData } }: ActionPayload<unknown, string>) {
    if (!eventData) return toast('暂无关联视频');
    openPage('eat_video_player', { uuid: eventData, device_uuid: state.device_member?.data.device_uuid });
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      selectPet,
      openMonthPicker,
      handleMonthPickerChange: keep('state.monthValue'),
      confirmMonth,
      closeMonthPicker: set({ 'state.monthPop': false }),
      openEatRecord,
    },
  };
}
