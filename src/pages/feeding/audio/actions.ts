/*
 * Makes the first state and the actions of a page that lists a device's sound clips and lets them
 * be sorted, marked, deleted, renamed and recorded. The server's list is the truth: after a
 * deletion or a save the list is loaded again, whether or not the request was refused. Sorting is
 * shown before it is sent, and a list that arrives while an order is unsent is ignored. Recording
 * and playing come from the sound actions, which work on the same state and hand a finished
 * recording over to the name form.
 */
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';

import { soundActions } from './sounds';
import { type Action, type ListedClip, newClip, type State } from './state';

/**
 * The list is asked for once, from the start, so this is also the largest number of clips shown.
 */
const MOST_CLIPS = 1000;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, confirm, keep, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  const { startRecording, finishRecording, dropRecording, togglePlaying, stopPlaying } =
    soundActions(context);

  const { onLoad, load, fail } = devicePage(context, { isReady: () => context.store.state.ready });

  const onCreateState = (): State => ({
    ...noDevice(),
    audio_list: [],
    ready: false,
    mode: 'preview',
    record_pop: false,
    recording: false,
    record_seconds: 0,
    formData: newClip(),
    namePop: false,
    editPop: false,
    currentItem: null,
    playing: false,
  });

  // Needs the device in the state, as the filter takes the member from it. On an error the old
  // list and its marks stay.
  async function loadClips({ state, patch }: Action) {
    const reply = await request('audio.list', {
      limit: MOST_CLIPS,
      offset: 0,
      filters: { is_active: true, data__device_member_uuid: shownDevice(state).device_member.uuid },
      order_by: ['data__order__float', '-id'],
    });
    if (reply.status === 'error') return fail();
    // An order that was just chosen here is newer than this list.
    if (unsentOrder) return;
    // Marks are known to this page alone, so they are carried over by id. With 3 and 4 marked and
    // 4 deleted, just 3 is still marked afterwards.
    const marked = new Set(state.audio_list.flatMap(({ id, is_select }) => (is_select ? id : [])));
    patch({
      audio_list: reply.objects.map((clip) => ({ ...clip, is_select: marked.has(clip.id) })),
      ready: true,
    });
  }

  async function onShow(action: Action) {
    if (await load()) await loadClips(action);
  }

  // Ids of the newest order the server hasn't answered yet, or null. It is set by sorting, cleared
  // by sending, and makes a load leave the list alone.
  let unsentOrder: number[] | null = null;
  /** Quick changes follow one another; only the last one of those that wait is sent. */
  const sendOrder = singleFlight(async (action: Action) => {
    while (unsentOrder) {
      const ids = unsentOrder;
      const reply = await request('audio.bulk_edit_order', { ids });
      // Compares the array itself, not its ids. Sorting makes a new array each time, so an order
      // that came during the request is kept and sent in the next round. Clearing comes before the
      // reload below, which would otherwise be ignored.
      if (ids === unsentOrder) unsentOrder = null;
      if (reportRefusal(reply)) await loadClips(action);
    }
  });

  function sortClips(action: Action, { data }: { data: ListedClip[] }) {
    action.patch({ audio_list: data });
    // A sending that is already under way picks this up in its loop.
    unsentOrder = data.map(({ id }) => id);
    return sendOrder(action);
  }

  function toggleMode({ state, patch }: Action) {
    patch({ mode: state.mode === 'edit' ? 'preview' : 'edit' });
  }

  function mark(
    { state, commit }: Action,
    { data, context: { eventData: id } }: ActionPayload<boolean, number>,
  ) {
    const place = state.audio_list.findIndex((clip) => clip.id === id);
    // Without the check, a clip that has left the list would be written to place -1.
    if (place >= 0) commit('setState', { [`state.audio_list[${place}].is_select`]: data });
  }

  /** Tells why any of them could not be deleted; returns whether all are gone. */
  async function remove(ids: number[]): Promise<boolean> {
    const replies = await withLoading(() => Promise.all(ids.map((id) => request('audio.delete', { id }))));
    // Goes through all replies, so that each refusal is reported and not just the first.
    return replies.filter((reply) => reportRefusal(reply)).length === 0;
  }

  const deleteMarked = singleFlight(async (action: Action) => {
    const marked = action.state.audio_list.flatMap(({ id, is_select }) => (is_select ? id : []));
    if (!marked.length) return alert('提示', '未选中任何条目');
    if (await remove(marked)) toast('删除成功');
    // Also after a refusal: clips that stayed come back with the reload, still marked.
    action.patch({ mode: 'preview' });
    await loadClips(action);
  });

  const deleteOne = singleFlight(
    async (action: Action, { context: { eventData: id } }: ActionPayload<unknown, number>) => {
      if (!(await confirm('是否确认删除？'))) return;
      if (await remove([id])) toast('操作成功');
      // It may be gone all the same: nobody answered, or another phone was faster.
      await loadClips(action);
    },
  );

  // Without a current item, saving the name creates a clip instead of renaming one.
  const openRecorder = set({ 'state.record_pop': true, 'state.currentItem': null });

  function closeRecorder(action: Action) {
    // Closed before anything is awaited, because a start or an upload still under way checks this
    // flag before it goes on.
    action.patch({ record_pop: false });
    return dropRecording(action);
  }

  function openClip(
    { state, patch }: Action,
    { context: { eventData: id } }: ActionPayload<unknown, number>,
  ) {
    const clip = state.audio_list.find((listed) => listed.id === id);
    if (clip) patch({ currentItem: clip, editPop: true });
  }

  function closeClip(action: Action) {
    stopPlaying(action);
    action.patch({ editPop: false });
  }

  function openRename(action: Action) {
    const clip = action.state.currentItem;
    // Clips of the system can't be renamed; their sheet just stays open.
    if (!clip || clip.data.type === 'system') return;
    closeClip(action);
    // A copy, so that typing doesn't change the list. The current item is kept, which makes saving
    // an update.
    action.patch({ formData: { ...clip.data }, namePop: true });
  }

  // Form and current item are read before the request, so one call sticks to one clip. A rename
  // sends the name alone, a new clip the whole form.
  const saveName = singleFlight(async (action: Action) => {
    const { currentItem, formData } = action.state;
    const { uuid: device_member_uuid } = shownDevice(action.state).device_member;
    const { display_name } = formData;
    const reply = await withLoading(() =>
      currentItem
        ? request('audio.update', { id: currentItem.id, formData: { display_name } })
        : request('audio.create', { formData, device_member_uuid }),
    );
    if (reportRefusal(reply)) {
      await loadClips(action);
      // What nobody answered may have worked all the same: whoever saved it again would have the clip twice.
      const isThere = !currentItem && action.state.audio_list.some(({ data }) => data.url === formData.url);
      if (isThere) action.patch({ namePop: false });
      return;
    }
    toast(currentItem ? '编辑成功' : '创建成功');
    action.patch({ namePop: false });
    await loadClips(action);
  });

  /** Microphone and player rest while nobody looks at the page. */
  async function onHide(action: Action) {
    stopPlaying(action);
    await dropRecording(action);
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onHide,

      func5: toggleMode,
      func6: mark,
      func7: deleteMarked,
      func17: deleteOne,
      func18: sortClips,

      func8: openRecorder,
      func9: closeRecorder,
      func11: startRecording,
      func12: finishRecording,

      func20: openClip,
      closeClip,
      func21: openRename,
      func22: togglePlaying,

      func14: set({ 'state.namePop': false }),
      func15: keep('state.formData.display_name'),
      clearName: set({ 'state.formData.display_name': '' }),
      func16: saveName,
    },
  };
}
