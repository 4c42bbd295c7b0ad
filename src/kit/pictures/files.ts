import emptyList from '../../../assets/images/empty-list.svg';
import feeder from '../../../assets/images/feeder.svg';
import guideFeeding from '../../../assets/images/guide-feeding.svg';
import guideLive from '../../../assets/images/guide-live.svg';
import guideVideos from '../../../assets/images/guide-videos.svg';
import logo from '../../../assets/images/logo.svg';
import noNetwork from '../../../assets/images/no-network.svg';
import pageBackgroundPrivate from '../../../assets/images/page-background-private.svg';
import pageBackground from '../../../assets/images/page-background.svg';
import album from '../../../assets/images/system_share_svgs/album.svg';
import browser from '../../../assets/images/system_share_svgs/browser.svg';
import close from '../../../assets/images/system_share_svgs/close.svg';
import copyLink from '../../../assets/images/system_share_svgs/copy-link.svg';
import favorites from '../../../assets/images/system_share_svgs/favorites.svg';
import moments from '../../../assets/images/system_share_svgs/moments.svg';
import more from '../../../assets/images/system_share_svgs/more.svg';
import wechat from '../../../assets/images/system_share_svgs/wechat.svg';
import fullScreen from '../../../assets/images/video_player_img/full-screen.svg';
import offScreen from '../../../assets/images/video_player_img/off-screen.svg';
import pause from '../../../assets/images/video_player_img/pause.svg';
import playOne from '../../../assets/images/video_player_img/play-one.svg';
import replayMusic from '../../../assets/images/video_player_img/replay-music.svg';
import speed from '../../../assets/images/video_player_img/speed.svg';
import volumeMute from '../../../assets/images/video_player_img/volume-mute.svg';
import volumeNotice from '../../../assets/images/video_player_img/volume-notice.svg';
import { type PictureFile } from './types';

export const illustrations = {
  'empty-list': emptyList,
  feeder,
  'guide-feeding': guideFeeding,
  'guide-live': guideLive,
  'guide-videos': guideVideos,
  logo,
  'no-network': noNetwork,
  'page-background': pageBackground,
  'page-background-private': pageBackgroundPrivate,
} satisfies Record<string, PictureFile>;

/** Icons of the share sheet and of the video player, by file name. */
export const iconFiles = {
  'album.svg': album,
  'browser.svg': browser,
  'close.svg': close,
  'copy-link.svg': copyLink,
  'favorites.svg': favorites,
  'moments.svg': moments,
  'more.svg': more,
  'wechat.svg': wechat,
  'full-screen.svg': fullScreen,
  'off-screen.svg': offScreen,
  'pause.svg': pause,
  'play-one.svg': playOne,
  'replay-music.svg': replayMusic,
  'speed.svg': speed,
  'volume-mute.svg': volumeMute,
  'volume-notice.svg': volumeNotice,
} satisfies Record<string, PictureFile>;
