import { type StyleProp, type ViewStyle } from 'react-native';

import { PillButton } from '#/components';
import { PivoracImage, Text, View } from '#/kit/elements';
import { StreamPlayer } from '#/kit/elements/StreamPlayer';
import { Video } from '#/kit/elements/Video';
import { PinchPanArea } from '#/kit/gestures/PinchPanArea';
import { offlineSince } from '#/records';
import { shownDevice } from '#/runtime/devicePage';

import { type LivePage } from './styles';

export const offlineText = ({ state: { device }, t }: Pick<LivePage, 'state' | 't'>) =>
  device?.data._lastAlive ? `${offlineSince(device.data._lastAlive)}${t('设备离线')}` : t('设备离线');

function Player({ state, s, bind }: LivePage) {
  const { config, muted, sending } = state;
  const { device } = shownDevice(state);
  if (device.data.device_type === 'virtual') {
    return (
      <Video source={config?.data.virtual_video_url ?? ''} shouldPlay isLooping isMuted style={s.fill} />
    );
  }
  return (
    <StreamPlayer
      isLive
      source={device.data.push_url_1080}
      muted={muted || sending}
      style={s.fill}
      onPlaying={bind('VLCPlayer1:onPlaying:onPlaying:')}
      onStopped={bind('VLCPlayer1:onStopped:onStopped:')}
      onUnplayable={bind('VLCPlayer1:onUnplayable:onUnplayable:')}
    />
  );
}

const troubles: Partial<Record<string, string>> = {
  stop: '诶呀，画面播放失败了...',
  unplayable: '此浏览器无法播放实时画面',
};

/** Lies over the player until its picture moves, and tells why it doesn't. */
function Cover({ page, poster }: { page: LivePage; poster?: string }) {
  const { state, s, t, bind } = page;
  const { playStatus, showPlayer } = state;
  const { _isAlive, device_type, privacy_state } = shownDevice(state).device.data;
  const canSee = _isAlive && privacy_state !== 'on';
  if (canSee && (device_type === 'virtual' || playStatus === 'pushing')) return null;
  const trouble = canSee
    ? troubles[playStatus] && t(troubles[playStatus])
    : _isAlive
      ? t('隐私模式已开启')
      : offlineText(page);
  return (
    <>
      {!!poster && <PivoracImage src={poster} contentFit="contain" style={s.fill} />}
      <View style={s.cover}>
        {trouble ? (
          <Text style={s.offline}>{trouble}</Text>
        ) : (
          <>
            <PivoracImage src={showPlayer ? 'loading-arrive' : 'loading-walk'} style={s.loading} />
            <Text style={s.coverText}>{t('正在连接摄像头')}</Text>
          </>
        )}
        {canSee && playStatus === 'stop' && (
          <PillButton text={t('重试')} style={s.retry} onClick={bind('NativeButton1:onClick:switchShow:')} />
        )}
      </View>
    </>
  );
}

interface LivePictureProps {
  page: LivePage;
  /** Places the 16:9 picture in its frame. */
  pictureStyle: StyleProp<ViewStyle>;
  /** An older picture, to be seen until this one moves. */
  poster?: string;
  /** Two fingers enlarge it. */
  canPinch?: boolean;
}

/** What the camera sees, to be enlarged and moved in its frame. */
export function LivePicture({ page, pictureStyle, poster, canPinch }: LivePictureProps) {
  const { state, s, bind } = page;
  const { scale, showPlayer, translateX, translateY } = state;
  const { device_type, _isAlive } = shownDevice(state).device.data;
  const hasPicture = device_type === 'virtual' || (_isAlive && showPlayer);
  return (
    <>
      {hasPicture && (
        <PinchPanArea
          style={s.fill}
          onPanEvent={bind('LumappCloud9:onPanEvent:func45:')}
          onPinchEvent={canPinch ? bind('LumappCloud1:onPinchEvent:func29:') : undefined}
        >
          <View style={[s.fill, { transform: [{ scale }, { translateX }, { translateY }] }]}>
            <View style={pictureStyle}>
              <Player {...page} />
            </View>
          </View>
        </PinchPanArea>
      )}
      <Cover page={page} poster={poster} />
    </>
  );
}
