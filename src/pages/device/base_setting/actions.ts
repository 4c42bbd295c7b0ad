import { type ValueEvent } from '#/kit/elements';
import { nameLetters } from '#/kit/formatters';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State extends DeviceState {
  /** The sheet with the name is open. */
  pop_name: boolean;
  edit_name: string;
  /** What is wrong with it. */
  inputTip: string | null;
}
type Action = StoreAction<State>;

const MAX_LETTERS = 16;
/** A pause in typing, after which the name is put right. */
const PAUSE_MS = 800;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, reportRefusal, request, set, singleFlight, withLoading } =
    pageActions(context);
  const { onLoad, load, refresh } = devicePage(context);
  let pause: ReturnType<typeof setTimeout>;

  const onCreateState = (): State => ({ ...noDevice(), pop_name: false, edit_name: '', inputTip: null });

  const openName = ({ state, patch }: Action) =>
    patch({
      pop_name: true,
      edit_name: shownDevice(state).device.data.name,
      inputTip: null,
    });

  const closeName = set({ 'state.pop_name': false });

  /** Takes away what a name can't have, and says so. True when the name has changed. */
  function putRight({ state, patch }: Action): boolean {
    clearTimeout(pause);
    const typed = state.edit_name;
    const name = nameLetters(typed).slice(0, MAX_LETTERS);
    const isChanged = name !== typed;
    patch({
      edit_name: name,
      inputTip: isChanged ? '只能输入汉字、英文和数字，最大长度16' : null,
    });
    return isChanged;
  }

  function setName(action: Action, { data }: ActionPayload<ValueEvent<string>>) {
    action.patch({ edit_name: data.detail.value });
    clearTimeout(pause);
    pause = setTimeout(() => context.isAlive && putRight(action), PAUSE_MS);
  }

  function clearName({ patch }: Action) {
    clearTimeout(pause);
    patch({ edit_name: '', inputTip: '请输入设备名称' });
  }

  const saveName = singleFlight(async (action: Action) => {
    // Whoever is quicker than the pause sees first what becomes of the name.
    if (putRight(action)) return;
    const { edit_name: name } = action.state;
    if (!name) {
      closeName(action);
      return alert('提示', '未输入任何内容！');
    }
    if (!(await checkNetStatus())) return;
    const { id } = shownDevice(action.state).device;
    const reply = await withLoading(() => request('device.update', { id, formData: { name } }));
    // What nobody answered may have worked all the same.
    if (reportRefusal(reply)) return void refresh();
    closeName(action);
    await load();
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: load,
      onUnload: () => clearTimeout(pause),
      func6: openName,
      func7: closeName,
      func8: clearName,
      func9: saveName,
      func10: setName,
    },
  };
}
