import { Dimensions } from 'react-native';

import { type PageSlug } from '#/config/pages';
import { createPmFunc } from '#/kit/resize';
import { type PageContext } from '#/runtime/context';
import { handOver } from '#/runtime/devices';
import { type ShowPayload } from '#/runtime/pageActions';
import { onNewDay } from '#/runtime/timers';

import { liveControls } from '../controls';
import { onCreateState, type State } from '../state';
import { today } from '../today';

function uprightFrame() {
  const pm = createPmFunc();
  return { width: pm(320), height: pm(240) };
}

/** Of both live pages: the upright one, and the one on its side, which has the picture alone. */
export function workflowStoreOptionsFactory(context: PageContext<State>, isLying = false) {
  const controls = liveControls(context, isLying, isLying ? () => Dimensions.get('window') : uprightFrame);
  const { openPage, toast, stateNow, shown, patch } = controls.tools;
  const news = today(controls.tools);

  function onLoad() {
    controls.load();
    onNewDay(context, beginDay);
    return news.loadAlertDismissals();
  }

  const loadHighlights = () => Promise.all([news.loadTodayVideoCount(), news.loadTodayHighlights()]);

  function beginDay() {
    if (!stateNow().device) return;
    void controls.loadDeviceMember();
    if (!isLying) void loadHighlights();
  }

  async function onShow(_: unknown, { onShowType }: ShowPayload) {
    if (!(await controls.show()) || isLying) return;
    await Promise.all([news.checkFirmwareVersion(onShowType !== 'init'), loadHighlights()]);
  }

  /** Opens another page of the device; one that changes something only for those who may. */
  const link = (slug: PageSlug, refusal?: () => string | false) => async () => {
    const { device, device_member } = stateNow();
    if (!device || !device_member) return;
    const reason = refusal?.();
    if (reason) return toast(reason);
    await handOver('device_setting', { device, device_member });
    openPage(slug, { uuid: device.uuid });
  };
  const forMembers = () => shown().device_member.data.auth === '3' && '暂无权限';

  const openFirmware = link('firmware_version', forMembers);
  const closeFirmwarePopup = () => patch({ firmwareVersion: false });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      onHide: controls.quiet,

      onPlaying: controls.onPlaying,
      onStopped: controls.onStopped,
      onUnplayable: controls.onUnplayable,
      switchShow: controls.retry,
      func2: link('live_fullscreen'),
      func11: controls.togglePrivacy,
      func12: controls.toggleMute,
      func40: controls.toggleQualityPopup,
      func41: controls.switchVideoLevel,
      func43: controls.toggleZoomPopup,
      func44: controls.setZoom,
      func45: controls.panVideo,
      func29: controls.pinchVideo,
      closeMenus: controls.closeMenus,
      func42: () => patch({ cellWarnPop: false }),

      func25: controls.takeSnapshot,
      func47: controls.togglePreview,
      func48: controls.savePhoto,
      func50: controls.tapRecord,
      func3: controls.playSoundEffect,
      explainTalk: controls.explainTalk,
      func35: controls.startTalk,
      func36: controls.stopTalk,

      func7: controls.oneKeyFeed,
      func61: () => patch({ error: '' }),
      func24: controls.openPausePopup,
      closePausePopup: controls.closePausePopup,
      func63: controls.pauseTodayPlan,

      func80: news.dismissAlertForToday,
      firmwareVersionClosePop: closeFirmwarePopup,
      goToFirmwareUpdate: () => {
        closeFirmwarePopup();
        return openFirmware();
      },

      func8: link('feed_data', forMembers),
      func10: link('device_video_list'),
      func14: link('mode_select', () => forMembers() || (!shown().device.data._isAlive && '设备已离线')),
      func23: link('device_setting', forMembers),
      func79: link(
        'dryer_status',
        () => shown().device_member.data.auth !== '1' && '共享用户不可设置干燥剂状态',
      ),
    },
  };
}
