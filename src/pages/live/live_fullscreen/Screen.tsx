import { NoDeviceView, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { shownDevice } from '#/runtime/devicePage';
import { useLandscape } from '#/runtime/landscape';

import { workflowStoreOptionsFactory } from '../live/actions';
import { Menus, Notices, Popups } from '../Overlays';
import { LivePicture } from '../Picture';
import { qualities, type State } from '../state';
import { createStyles, type Page } from './styles';

function Head({ state, s, t, bind, context }: Page) {
  const { device, muted, scale, videoLevel } = state;
  return (
    <View style={s.head} pointerEvents="box-none">
      <View kind="back" style={s.disc} accessibilityLabel={t('返回')} onClick={() => context.navigateBack()}>
        <PivoracImage src="back" color="#FFFFFF" style={s.discIcon} />
      </View>
      <View style={s.clock} pointerEvents="none" />
      <View style={s.name} pointerEvents="none">
        <Text numberOfLines={1} style={s.nameText}>
          {device?.data.name}
        </Text>
      </View>
      {device && (
        <>
          <View style={s.label} accessibilityLabel={t('清晰度')} onClick={bind('View8:catchClick:func40:')}>
            <Text style={s.labelText}>{t(qualities[videoLevel].name)}</Text>
          </View>
          <View style={s.label} accessibilityLabel={t('缩放')} onClick={bind('View53:onClick:func43:')}>
            <Text style={s.labelText}>{`x${Math.floor(scale)}`}</Text>
          </View>
          <View
            style={s.disc}
            accessibilityLabel={t(muted ? '打开声音' : '静音')}
            onClick={bind('View55:onClick:func12:')}
          >
            <PivoracImage src={muted ? 'sound-off' : 'sound-on'} color="#FFFFFF" style={s.discIcon} />
          </View>
        </>
      )}
    </View>
  );
}

function Controls({ state, s, t, bind }: Page) {
  const idle = !shownDevice(state).device.data._isAlive && s.idle;
  const isCovered = state.videoLevelPop || state.scalePop;
  const content = (icon: string, name: string) => (
    <>
      <View style={[s.controlDisc, idle]}>
        <PivoracImage src={icon} contentFit="contain" style={s.controlIcon} />
      </View>
      <Text style={[s.controlText, idle]}>{t(name)}</Text>
    </>
  );
  return (
    <>
      <View style={[s.column, s.left]}>
        <View style={s.control} onClick={bind('View10:catchClick:func50:')}>
          {content('record-white', '录像')}
        </View>
        <View style={s.control} onClick={bind('View11:catchClick:func25:')}>
          {content('take-photo-white', '拍照')}
        </View>
      </View>
      <View style={[s.column, s.right, isCovered && s.covered]}>
        <View style={s.control} onClick={bind('View16:catchClick:func3:', { eventData: 'kai_guan_tou.pcm' })}>
          {content('sound-can-white', '罐头音效')}
        </View>
        <View style={s.control} onClick={bind('View50:catchClick:func3:', { eventData: 'su_liao_dai.pcm' })}>
          {content('sound-bag-white', '塑料音效')}
        </View>
        <View style={s.control} onClick={bind('View15:catchClick:func7:')}>
          {content('feed-white', '一键出粮')}
        </View>
        <View
          style={s.control}
          onClick={bind('View14:onClick:explainTalk:')}
          onLongPress={bind('View14:onLongPress:func35:')}
          onPressOut={bind('View14:onPressOut:func36:')}
        >
          {content('talk-white', '实时语音')}
        </View>
      </View>
    </>
  );
}

function Stage(page: Page) {
  const { state, s } = page;
  useLandscape();
  return (
    <View style={s.page}>
      {state.device && (
        <>
          <LivePicture page={page} pictureStyle={s.fill} canPinch poster={state.device.data.poster} />
          <Controls {...page} />
        </>
      )}
      <Notices {...page} />
      <Menus {...page} />
      <Head {...page} />
    </View>
  );
}

export default createPage({
  pageKey: pageKey('live_fullscreen'),
  orientation: 'landscape',
  createStyles,
  workflowStoreOptionsFactory: (context: PageContext<State>) => workflowStoreOptionsFactory(context, true),
  render: (page) => {
    const { state, bind } = page;
    if (state.device === undefined) {
      return (
        <PageFrame title="">
          <NoDeviceView onRefresh={bind('Page:onRetry:onShow:')} />
        </PageFrame>
      );
    }
    return (
      <PageFrame
        theme="dark"
        backgroundColor="#000000"
        safeArea={false}
        onBackKey={state.videoLevelPop || state.scalePop ? bind('Page:onBackKey:closeMenus:') : undefined}
      >
        <Stage {...page} />
        <Popups {...page} />
      </PageFrame>
    );
  },
});
