import { type PageSlug } from '#/config/pages';
import { location } from '#/platform/location';
import { type DeviceMember } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State {
  /** A new device is brought home, or one gets another network. */
  mode: string;
  /** The user's own membership of the one that does. */
  device_member: DeviceMember | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request, singleFlight } = pageActions(context);

  const onCreateState = (): State => ({ mode: 'update', device_member: null });

  async function onShow({ state, patch }: Action) {
    const { mode, uuid, device_uuid = uuid } = context.query;
    patch({ mode: mode || state.mode });
    const reply = device_uuid && (await request('device.user_get', { uuid: device_uuid }));
    if (reply && reply.status !== 'error') patch({ device_member: reply.device_member });
  }

  /** The system's own question comes on the next page, and does not say what the place is for. */
  async function isReadyToAsk(): Promise<boolean> {
    if ((await location.status().catch(() => null)) !== 'undetermined') return true;
    const { confirm } = await context.showModal({
      title: '权限用途提示',
      content: '为了使您顺利连接WIFI，需要授权地理位置，是否允许 App 使用定位权限？',
      cancelText: '取消',
      confirmText: '继续',
      styleType: 'wechat',
    });
    return confirm;
  }

  const start = singleFlight(
    async (_: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) => {
      if (await isReadyToAsk()) openPage(eventData);
    },
  );

  return { actions: { onCreateState, onShow, func1: start } };
}
