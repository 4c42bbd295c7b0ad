import { type PageSlug } from '#/config/pages';
import { imagePicker } from '#/platform/imagePicker';
import { type Pet } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { changeDraft, draftOf, dropDraft, findDraft, keepDraft, newPet, type PetDraft } from '../draft';

export interface State {
  /** Null until an existing pet has been loaded; undefined when the server could not be asked. */
  formData: PetDraft | null | undefined;
  showAvatarPopup: boolean;
}
type Action = StoreAction<State>;

const formOf = ({ id, data }: Pet): PetDraft => ({ ...data, id });

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    checkUploads,
    goBack,
    openPage,
    reportRefusal,
    request,
    set,
    showLateChange,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);

  const onCreateState = (): State => ({ formData: null, showAvatarPopup: false });

  function onLoad({ patch }: Action) {
    if (!context.query.uuid) patch({ formData: newPet() });
  }

  async function loadPet(uuid: string): Promise<State['formData']> {
    if (!(await checkNetStatus())) return;
    const reply = await request('pet.detail', { uuid });
    if (reportRefusal(reply)) return;
    if (reply.object) return formOf(reply.object);
    // Another phone may have deleted it.
    await alert('提示', '获取宠物信息失败！');
    goBack();
    return null;
  }

  /** Counts loads and changes: an answer to an earlier load is older than what the page shows. */
  let latest = 0;

  /** What the pages of its fields have changed comes back in the draft; a reload of the page finds it there, too. */
  async function takeDraft({ state, patch }: Action) {
    const draft = state.formData && (await draftOf(state.formData));
    if (draft) patch({ formData: { ...state.formData, ...draft } });
  }

  async function onShow(action: Action) {
    const { state, patch } = action;
    await takeDraft(action);
    const { uuid } = context.query;
    if (!uuid) return;
    const turn = ++latest;
    const pet = await loadPet(uuid);
    if (turn !== latest) return;
    if (pet || !state.formData) patch({ formData: pet });
  }

  async function openField({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    await keepDraft(state.formData!);
    openPage(eventData);
  }

  /** Stores a new pet, or these changes of one that the server has. */
  const store = singleFlight(async ({ state, patch }: Action, changes: PetDraft = {}) => {
    const formData = { ...state.formData, ...changes };
    if (!formData.name) return alert('提示', '请输入宠物名称');
    if (!formData.type) return alert('提示', '请选择宠物类型');
    if (!(await checkNetStatus())) return;
    const { id } = formData;
    const reply = await withLoading(() =>
      id ? request('pet.update', { id, formData: changes }) : request('pet.create', { formData }),
    );
    if (reportRefusal(reply)) return;
    latest += 1;
    patch({ formData: formOf(reply.object) });
    await dropDraft();
    toast('保存成功');
    showLateChange();
  });

  async function openPictureSheet({ patch }: Action) {
    if ((await imagePicker.cameraPermission.request()) !== 'granted') await alert('提示', '请允许访问相机');
    patch({ showAvatarPopup: true });
  }

  async function takePicture(action: Action, { data: image }: ActionPayload<string>) {
    const { state, patch } = action;
    patch({ showAvatarPopup: false });
    if (state.formData!.id) return store(action, { image });
    // By now the next visit may have begun another pet.
    if (!context.isAlive) return;
    await changeDraft(state.formData!, { image });
    await takeDraft(action);
  }

  const remove = singleFlight(async ({ state }: Action) => {
    if (!checkUploads()) return;
    const question = { title: '提示', content: '是否确认删除？', confirmText: '确定', styleType: 'wechat' };
    if (!(await context.showModal(question)).confirm || !(await checkNetStatus())) return;
    const id = state.formData!.id!;
    if (reportRefusal(await withLoading(() => request('auto_group_pet.delete', { id })))) return;
    toast('删除成功');
    goBack();
  });

  /** A new pet that is half entered can be gone on with. */
  async function onUnload() {
    if ((await findDraft())?.id) await dropDraft();
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onUnload,
      func2: openField,
      func5: (action: Action) => checkUploads() && store(action),
      func13: openPictureSheet,
      func14: set({ 'state.showAvatarPopup': false }),
      func17: takePicture,
      func18: remove,
    },
  };
}
