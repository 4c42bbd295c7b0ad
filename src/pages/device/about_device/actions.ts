import { type PageContext } from '#/runtime/context';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';

export function workflowStoreOptionsFactory(context: PageContext<DeviceState>) {
  const { onLoad, load } = devicePage(context);
  return { actions: { onCreateState: noDevice, onLoad, onShow: load } };
}
