import { chinaDay, isUnanswered, type ListedPet, type MemoData } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export type Choice = Partial<Pick<MemoData, 'cycle' | 'notify'>>;

export interface State {
  formData: Pick<MemoData, 'category_uuid' | 'start_date' | 'cycle' | 'notify' | 'remark' | 'pet_uuids'> & {
    /** `08:05` */
    start_time: string;
  };
  /** The member's pets. */
  items: ListedPet[] | null;
  /** The open sheet. */
  popup: '' | 'cycle' | 'notify' | 'pets';
  /** The choice of pets, over their sheet. */
  isChoosing: boolean;
  /** Ticked there, and not saved yet. */
  ticked: string[];
}
type Action = StoreAction<State>;

export const linkedPets = ({ items, formData }: State) =>
  (items ?? []).filter(({ uuid }) => formData.pet_uuids.includes(uuid));

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    confirm,
    goBack,
    keep,
    openPage,
    reportRefusal,
    request,
    set,
    signedInMember,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);

  let isSaved = false;
  let isDayChosen = false;
  let today = chinaDay();

  const onCreateState = (): State => ({
    formData: {
      category_uuid: context.query.uuid ?? '',
      start_date: today,
      start_time: '',
      cycle: 'none',
      notify: '0',
      remark: '',
      pet_uuids: [],
    },
    items: null,
    popup: '',
    isChoosing: false,
    ticked: [],
  });

  async function onShow({ state, commit, patch }: Action) {
    // The way back from the list leads past a form that is done with.
    if (isSaved) return goBack();
    const category_uuid = context.query.uuid;
    if (!category_uuid) {
      await confirm('加载异常,返回上一页');
      return goBack();
    }
    commit('setState', { 'state.formData.category_uuid': category_uuid });
    // A form that was left open over midnight is about the new day, unless another one was chosen.
    if (state.formData.start_date === today) commit('setState', { 'state.formData.start_date': chinaDay() });
    today = chinaDay();
    await loadPets({ patch });
  }

  async function loadPets({ patch }: Pick<Action, 'patch'>) {
    const member = await signedInMember();
    if (!member) return;
    const filters = { data__member_uuid: member.uuid };
    const reply = await request('pet.list', { limit: 100, offset: 0, filters });
    if (!reportRefusal(reply)) patch({ items: reply.objects });
  }

  const open = ({ patch }: Action, { context: { eventData } }: ActionPayload<unknown, State['popup']>) =>
    patch({ popup: eventData });

  const choose = ({ state, patch }: Action, { context: { eventData } }: ActionPayload<unknown, Choice>) =>
    patch({ formData: { ...state.formData, ...eventData }, popup: '' });

  /** Tries again when the pets could not be loaded before. */
  function openChoice({ state, patch }: Action) {
    patch({ isChoosing: true, ticked: state.formData.pet_uuids });
    if (!state.items) return loadPets({ patch });
  }

  const tick = ({ state, patch }: Action, { context: { eventData } }: ActionPayload<unknown, string>) =>
    patch({
      ticked: state.ticked.includes(eventData)
        ? state.ticked.filter((uuid) => uuid !== eventData)
        : [...state.ticked, eventData],
    });

  const savePets = ({ state, commit }: Action) =>
    commit('setState', { 'state.formData.pet_uuids': state.ticked, 'state.isChoosing': false });

  const keepDate = keep('state.formData.start_date');
  const chooseDate: typeof keepDate = (...event) => {
    isDayChosen = true;
    keepDate(...event);
  };

  const save = singleFlight(async ({ state: { formData } }: Action) => {
    if (!formData.start_time) return alert('提示', '计划时间没有填!', '确认');
    if (!(await checkNetStatus())) return;
    // The server takes a chosen day as the time at which it begins.
    const start_date = formData.start_date + (isDayChosen ? 'T00:00:00.000' : '');
    const reply = await withLoading(() =>
      request('memorandum.create', { formData: { ...formData, start_date } }),
    );
    // Whoever saves it again has it twice.
    if (isUnanswered(reply)) return alert('提示', '备忘录可能已保存，请先查看列表', '确认');
    if (reportRefusal(reply)) return;
    isSaved = true;
    toast('创建成功!');
    openPage('memorandum_list');
  });

  return {
    actions: {
      onCreateState,
      onShow,
      chooseDate,
      chooseTime: keep('state.formData.start_time'),
      write: keep('state.formData.remark'),
      open,
      close: set({ 'state.popup': '', 'state.isChoosing': false }),
      choose,
      openChoice,
      tick,
      savePets,
      createPet: () => openPage('edit_petinfo'),
      save,
    },
  };
}
