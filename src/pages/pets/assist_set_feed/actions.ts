import { type PageSlug } from '#/config/pages';
import { type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceUuidOf, loadDevice } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  device_member: DeviceMember | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage } = pageActions(context);

  async function onShow({ patch }: Action) {
    if (!(await checkNetStatus())) return;
    const records = await loadDevice(context);
    if (records) patch({ device_member: records.device_member });
  }

  /** Each page towards the plan is told which feeder it is for. */
  async function openWay(action: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    if (!action.state.device_member) await onShow(action);
    if (action.state.device_member) openPage(eventData, { uuid: deviceUuidOf(context) });
  }

  return {
    actions: {
      onCreateState: (): State => ({ device_member: null }),
      onShow,
      func3: openWay,
    },
  };
}
