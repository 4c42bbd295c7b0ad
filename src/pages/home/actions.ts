import { LOGIN_PAGE, type PageSlug } from '#/config/pages';
import { canSee, type DeviceItem } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';

import { deviceActions } from './devices';
import { type CardPayload, editingActions } from './editMode';
import { notificationActions } from './notifications';
import { guideActions } from './startGuide';
import { type Action, onCreateState, type State } from './state';

const pagesForMembers: PageSlug[] = ['device_model_list', 'mwssage_center'];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);
  const devices = deviceActions(context);
  const editing = editingActions(context, devices);
  const guide = guideActions(context);
  const notifications = notificationActions(context);

  const handStartShow = (action: Action) =>
    Promise.all([guide.checkStartGuide(action), devices.refresh(action)]);

  const openSignIn = () => context.goToHref(LOGIN_PAGE);

  /** A feeder needs a moment to start its stream: it does so while the live page still opens. */
  const wakeCamera = ({ data, current_device_member }: DeviceItem) =>
    request('mqtt.send_push_cmd', {
      type: '1',
      stream: data.current_stream,
      wait_resp: false,
      device_member_uuid: current_device_member.uuid,
    });

  /** Where a tap leads; on a card in edit mode it chooses. */
  function openLink(action: Action, payload: CardPayload) {
    const { eventData: slug, eventData2: item } = payload.context;
    const { displayMode, ready, siteuser_id } = action.state;
    // Until the server has told, the phone knows whether somebody is signed in.
    const isSignedIn = Boolean(ready ? siteuser_id : context.getLoginSiteuserId());
    if (item && displayMode === 'edit') return editing.toggleSelectDevice(action, payload);
    if (pagesForMembers.includes(slug) && !isSignedIn) return openSignIn();
    if (item?.current_device_member && canSee(item)) void wakeCamera(item);
    openPage(slug, item && { uuid: item.uuid });
  }

  return {
    actions: {
      onCreateState,
      prepare: (action: Action) => Promise.all([guide.chooseStart(action), devices.prepare()]),
      onLoad: devices.start,
      onShow: handStartShow,
      onHide: editing.exitEditMode,

      func8: devices.loadDeviceList,
      getUnreadMessage: devices.getUnreadMessage,
      prepare_devices: devices.prepareDevices,
      getSystemConfig: devices.getSystemConfig,
      screenSetDirection: devices.lockPortrait,
      haveNetClickUpload: handStartShow,

      func9: openLink,
      func10: openSignIn,

      func7: editing.toggleSelectDevice,
      func18: editing.enterEditMode,
      func19: editing.exitEditMode,
      func20: editing.openRename,
      func21: editing.deleteDevices,
      func22: editing.closeRename,
      func23: editing.renameDevice,
      func24: editing.setFormField,
      clearDeviceName: editing.clearDeviceName,

      func29: guide.startExperience,
      func30: guide.trackGuideStep,

      func12: notifications.saveVideoFromPush,
      func65: notifications.openPushLink,
    },
  };
}
