import { type StyleProp, type ViewStyle } from 'react-native';

import { PillButton } from '#/components';
import { PivoracImage, Text, View } from '#/kit/elements';
import { StreamPlayer } from '#/kit/elements/StreamPlayer';
import { Video } from '#/kit/elements/Video';
import { PinchPanArea } from '#/kit/gestures/PinchPanArea';
import { offlineSince } from '#/records';

import { type LivePage } from './styles';

export const offlineText = ({ state: { device }, t }: Pick<LivePage, 'state' | 't'>) =>
  device?.data._lastAlive ? `${offlineSince(device.data._lastAlive)}${t('设备离线')}` : t('设备离线');

function Player({ state, s, bind }: LivePage) {
  const { device, config, muted, sending } = state;
  if (device!.data.device_type === 'virtual') {
    return (
      <Video source={config?.data.virtual_video_url ?? ''} shouldPlay isLooping isMuted style={s.fill} />
    );
  }
  return (
    <StreamPlayer
      isLive
      source={device!.data.push_url_1080}
      muted={muted || sending}
      style={s.fill}
      onPlaying={bind('VLCPlayer1:onPlaying:onPlaying:')}
      onStopped={bind('VLCPlayer1:onStopped:onStopped:')}
    />
  );
}

/** Lies over the player until its picture moves. */
function Cover(page: LivePage) {
  const { state, s, t, bind } = page;
  const { device, playStatus, showPlayer } = state;
  const { _isAlive, privacy_state } = device!.data;
  if (!_isAlive || privacy_state === 'on') {
    return (
      <View style={s.cover}>
        <Text style={s.offline}>{_isAlive ? t('隐私模式已开启') : offlineText(page)}</Text>
      </View>
    );
  }
  if (device!.data.device_type === 'virtual' || playStatus === 'pushing') return null;
  if (playStatus === 'stop') {
    return (
      <View style={s.cover}>
        <Text style={s.offline}>{t('诶呀，画面播放失败了...')}</Text>
        <PillButton text={t('重试')} style={s.retry} onClick={bind('NativeButton1:onClick:switchShow:')} />
      </View>
    );
  }
  return (
    <View style={s.cover}>
      <PivoracImage src={showPlayer ? 'loading-arrive' : 'loading-walk'} style={s.loading} />
      <Text style={s.coverText}>{t('正在连接摄像头')}</Text>
    </View>
  );
}

/** What the camera sees, to be enlarged and moved in its frame. `pictureStyle` places the 16:9 picture there. */
export function LivePicture({ page, pictureStyle }: { page: LivePage; pictureStyle: StyleProp<ViewStyle> }) {
  const { state, s, bind } = page;
  const { device, scale, showPlayer, translateX, translateY } = state;
  const hasPicture = device!.data.device_type === 'virtual' || (device!.data._isAlive && showPlayer);
  return (
    <>
      {hasPicture && (
        <PinchPanArea
          style={s.fill}
          onPanEvent={bind('LumappCloud9:onPanEvent:func45:')}
          onPinchEvent={bind('LumappCloud1:onPinchEvent:func29:')}
        >
          <View style={[s.fill, { transform: [{ scale }, { translateX }, { translateY }] }]}>
            <View style={pictureStyle}>
              <Player {...page} />
            </View>
          </View>
        </PinchPanArea>
      )}
      <Cover {...page} />
    </>
  );
}
