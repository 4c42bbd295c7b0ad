/*
 * Draws the live page of one feeder. createPage joins the styles and the store options to a render
 * function, which draws the frame at once and leaves the device's own parts to a function given to
 * DeviceView. Those parts all take the same page object, read its state and send taps out through
 * bind, so state changes happen elsewhere. The device's privacy_state decides whether the picture
 * with its controls or the privacy panel is shown, while alerts, feeding and highlights appear
 * either way.
 */
import { BarButton, BottomSheet, PageFrame, PillButton } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { Modal, PivoracImage, ScrollView, ShadowView, Text, View } from '#/kit/elements';
import { NO_PICTURE } from '#/records';
import { createPage } from '#/runtime/createPage';
import { shownDevice } from '#/runtime/devicePage';

import { alertKindOf, alertsOf, DESICCANT_ALERT } from '../alerts';
import { Menus, Notices, Popups } from '../Overlays';
import { LivePicture, offlineText } from '../Picture';
import { qualities } from '../state';
import { workflowStoreOptionsFactory } from './actions';
import { FeedingCard } from './FeedingCard';
import { createStyles, type Page } from './styles';

function Settings({ state, s, t, bind }: Page) {
  const { device_member } = shownDevice(state);
  // The dot calls for attention when dryer_days is exactly 0 or a new version is waiting. The
  // strict comparison keeps a missing dryer_days from counting as used up.
  return (
    <BarButton
      icon="settings"
      accessibilityLabel={t('设备设置')}
      onClick={bind('LumappCloud6:onClickCuzBtn:func23:')}
    >
      {(device_member.data.dryer_days === 0 || state.is_new_version) && <View style={s.settingsDot} />}
    </BarButton>
  );
}

/** The buttons on the picture. */
function Tools({ state, s, t, bind }: Page) {
  const { muted, playStatus, scale, videoLevel } = state;
  const isPlaying = playStatus === 'pushing';
  // The silent icon appears only during play, so a muted picture that is not playing still shows
  // sound-on.
  const isSilent = muted && isPlaying;
  // These buttons carry no visible text, so the name becomes their accessibility label. It is
  // translated here, and callers pass it raw.
  const tool = (icon: string, name: string, onClick: () => unknown) => (
    <View style={s.tool} accessibilityLabel={t(name)} onClick={onClick}>
      <PivoracImage src={icon} color="#FFFFFF" style={s.toolIcon} />
    </View>
  );
  // The zoom icon rounds the scale down and stops at 3: 2.7 gives zoom-x2 and 5 gives zoom-x3.
  // Full screen is offered only while the picture plays.
  return (
    <>
      <View style={s.tools}>
        <View style={s.quality} accessibilityLabel={t('清晰度')} onClick={bind('View8:onClick:func40:')}>
          <View style={s.qualityBox}>
            <Text style={s.qualityText}>{t(qualities[videoLevel].name)}</Text>
          </View>
        </View>
        {tool(`zoom-x${Math.min(3, Math.floor(scale))}`, '缩放', bind('View9:onClick:func43:'))}
        {tool(
          isSilent ? 'sound-off' : 'sound-on',
          isSilent ? '打开声音' : '静音',
          bind('View10:onClick:func12:'),
        )}
      </View>
      <View style={s.bottomLeft}>{tool('eye-off', '隐私模式', bind('View7:onClick:func11:'))}</View>
      {isPlaying && (
        <View style={s.bottomRight}>{tool('full-screen', '全屏', bind('View5:onClick:func2:'))}</View>
      )}
    </>
  );
}

function Private(page: Page) {
  const { state, s, t, bind } = page;
  // The button names func11, the same as the eye key in Tools, so both ways of switching privacy
  // meet in one action. The offline line is left empty while the feeder is alive.
  return (
    <View style={s.private}>
      <PivoracImage src="privacy" style={s.privatePicture} />
      <PillButton
        text={t('开启摄像头')}
        height={30}
        style={s.turnOn}
        onClick={bind('View167:onClick:func11:')}
      />
      <Text style={s.privateOffline}>{shownDevice(state).device.data._isAlive ? '' : offlineText(page)}</Text>
    </View>
  );
}

function Controls({ state, s, t, bind }: Page) {
  // Dims icons and texts only. The taps stay bound, so whether a command may go out has to be
  // decided behind them.
  const idle = !shownDevice(state).device.data._isAlive && s.idle;
  const content = (icon: string, name: string) => (
    <>
      <PivoracImage src={icon} style={[s.controlIcon, idle]} />
      <Text numberOfLines={1} style={[s.controlText, idle]}>
        {t(name)}
      </Text>
    </>
  );
  // Both sound keys name func3 and differ only in eventData, the sound file to play. The talk key
  // has three gestures: a tap explains that it must be held, while the long press and the release
  // have handlers of their own.
  return (
    <View style={s.controls}>
      <View style={s.control} onClick={bind('View14:onClick:func25:')}>
        {content('take-photo', '拍照')}
      </View>
      <View style={s.control} onClick={bind('View139:onClick:func50:')}>
        {content('record', '录像')}
      </View>
      <View style={s.control} onClick={bind('View18:onClick:func3:', { eventData: 'kai_guan_tou.pcm' })}>
        {content('sound-can', '罐头音效')}
      </View>
      <View style={s.control} onClick={bind('View173:onClick:func3:', { eventData: 'su_liao_dai.pcm' })}>
        {content('sound-bag', '塑料音效')}
      </View>
      <View
        style={s.control}
        onClick={bind('View15:onClick:explainTalk:')}
        onLongPress={bind('View15:onLongPress:func35:')}
        onPressOut={bind('View15:onPressOut:func36:')}
      >
        {content('talk', '实时语音')}
      </View>
    </View>
  );
}

function AlertRow({ page: { s, t, bind }, message }: { page: Page; message: string }) {
  // The message is compared and sent on untranslated, and t is applied only for display; a
  // translated text would no longer match DESICCANT_ALERT or its kind. The two buttons are decided
  // separately, so a row may have one, both or neither.
  return (
    <ShadowView>
      <View style={s.alert}>
        <PivoracImage src="alert" style={s.alertIcon} />
        <Text style={s.alertText}>{t(message)}</Text>
        {!!alertKindOf(message) && (
          <View
            style={s.alertButton}
            accessibilityLabel={t('今日不再提示')}
            onClick={bind('View214:onClick:func80:', { eventData: message })}
          >
            <PivoracImage src="close" color="#999999" style={s.alertButtonIcon} />
          </View>
        )}
        {message === DESICCANT_ALERT && (
          <View
            style={s.alertButton}
            accessibilityLabel={t('更换干燥剂')}
            onClick={bind('View218:onClick:func79:')}
          >
            <PivoracImage src="row-arrow" style={s.alertButtonIcon} />
          </View>
        )}
      </View>
    </ShadowView>
  );
}

function Highlights({ state, s, t, bind }: Page) {
  const poster = state.video?.data.poster;
  // NO_PICTURE is a value that stands for having no poster, so a plain check for a filled string
  // would not be enough. The default picture is drawn for it as well as for a missing video.
  const hasPoster = poster && poster !== NO_PICTURE;
  return (
    <ShadowView>
      <View style={s.highlights} onClick={bind('View105:onClick:func10:')}>
        <Text style={s.highlightsTitle}>{t('精彩视频')}</Text>
        {state.videoCount > 0 && <Text style={s.badge}>{state.videoCount}</Text>}
        <View style={s.space} />
        <PivoracImage src={hasPoster ? poster : 'poster-default'} fop="e,213,165" style={s.poster} />
      </View>
    </ShadowView>
  );
}

function PauseSheet({ state, s, t, bind }: Page) {
  // openPausePopup stores this when the sheet opens, and pauseTodayPlan reads the same value to
  // choose mode 2 or 1. Working it out afresh here could make the sheet offer one thing and the
  // order do the other.
  const { resumesPlan } = state;
  // Shared by the sheet itself and its last row, so both ways out end alike.
  const onCancel = bind('View178:onClick:closePausePopup:');
  return (
    <BottomSheet visible={state.cat_food_pop} onCancel={onCancel}>
      <View style={s.sheetRow}>
        <Text style={s.sheetTitle}>{t(resumesPlan ? '你要恢复出粮计划吗？' : '你要暂停出粮计划吗？')}</Text>
      </View>
      <View style={[s.sheetRow, s.sheetOption]} onClick={bind('View179:onClick:func63:')}>
        <Text style={s.sheetText}>{t(resumesPlan ? '恢复当日出粮计划' : '暂停当日出粮计划')}</Text>
      </View>
      <View style={[s.sheetRow, s.sheetOption]} onClick={onCancel}>
        <Text style={s.sheetText}>{t('取消')}</Text>
      </View>
    </BottomSheet>
  );
}

function FirmwareDialog({ state, s, t, bind }: Page) {
  // Dismissing through the modal and tapping 取消 both name firmwareVersionClosePop, so they close
  // the dialog by the same action.
  return (
    <Modal
      value={state.firmwareVersion}
      maskClosable
      onValueChange={bind('Modal3:onValueChange:firmwareVersionClosePop:')}
    >
      <View style={s.box}>
        <Text style={s.boxText}>{`${t('发现固件新版本')}\n${t('固件更新可以提高机器性能')}`}</Text>
        <View style={s.boxButtons}>
          <View style={s.boxButton} onClick={bind('View232:onClick:firmwareVersionClosePop:')}>
            <Text style={[s.boxButtonText, s.boxButtonQuiet]}>{t('取消')}</Text>
          </View>
          <View style={s.boxButton} onClick={bind('View233:onClick:goToFirmwareUpdate:')}>
            <Text style={s.boxButtonText}>{t('去升级')}</Text>
          </View>
        </View>
      </View>
    </Modal>
  );
}

function Device(page: Page) {
  const { state, s } = page;
  const { privacy_state } = shownDevice(state).device.data;
  // Private needs exactly on and the picture exactly off. With any other value, such as one not
  // yet reported, neither is drawn, and the cards below still are.
  const isPrivate = privacy_state === 'on';
  // Scrolling is locked while the talk button is held, since a finger that slides could otherwise
  // move the list and end the press. The message is also the key of its row, so alertsOf must not
  // return the same one twice. The sheet and dialogs sit outside the scroll view and do not move
  // with it.
  return (
    <View style={s.body}>
      {isPrivate && <Private {...page} />}
      {privacy_state === 'off' && (
        <View style={[s.frame, s.picture]}>
          <LivePicture page={page} pictureStyle={s.player} />
          <Tools {...page} />
          <Notices {...page} />
          <Menus {...page} />
        </View>
      )}
      <ScrollView contentStyle={s.content} scrollY={!state.isTalkHeld}>
        {privacy_state === 'off' && <Controls {...page} />}
        {alertsOf(state).map((message) => (
          <AlertRow key={message} page={page} message={message} />
        ))}
        <FeedingCard {...page} />
        <Highlights {...page} />
      </ScrollView>
      <PauseSheet {...page} />
      <FirmwareDialog {...page} />
      <Popups {...page} />
    </View>
  );
}

export default createPage({
  pageKey: pageKey('live'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, bind } = page;
    // Read straight from state and with care for undefined, because the frame is drawn even before
    // a device is there. Parts inside DeviceView use shownDevice instead.
    const { device, device_member } = state;
    const isPrivate = device?.data.privacy_state === 'on';
    // Settings wait for device_member and are withheld when auth is 3. The back key is taken over
    // only while the quality or zoom menu is open, to close it first; otherwise PageFrame gets no
    // handler. Device is passed as a function, so it is not built until DeviceView calls for it. A
    // retry runs the same onShow action that its binding names.
    return (
      <View style={s.page}>
        {isPrivate && <PivoracImage src="page-background-private" style={s.fill} />}
        <PageFrame
          title={device?.data.name}
          barColor={isPrivate ? 'transparent' : undefined}
          backgroundColor="transparent"
          right={device_member && device_member.data.auth !== '3' && <Settings {...page} />}
          onBackKey={state.videoLevelPop || state.scalePop ? bind('Page:onBackKey:closeMenus:') : undefined}
        >
          <DeviceView state={state} onRetry={bind('Page:onRetry:onShow:')}>
            {() => <Device {...page} />}
          </DeviceView>
        </PageFrame>
      </View>
    );
  },
});
