/*
 * Gathers the bundled picture files into two lookup tables, so that other code can ask for a
 * picture by a string key instead of importing the asset itself. A picture takes two steps here: a
 * static import, whose literal path the bundler resolves at build time, and an entry in one of the
 * tables. The first table leaves the file extension out of its keys, the second keeps it, so
 * "pause.svg" is found only with its ending. Both are plain constants, filled once when the module
 * loads, and nothing in here draws or changes a picture.
 */
import bowlPour from '../../../assets/images/bowl-pour.svg';
import bowlRefill from '../../../assets/images/bowl-refill.svg';
import bowlWipe from '../../../assets/images/bowl-wipe.svg';
import buffetTip from '../../../assets/images/buffet-tip.svg';
import connect from '../../../assets/images/connect.svg';
import connectFailed from '../../../assets/images/connect-failed.svg';
import connectOk from '../../../assets/images/connect-ok.svg';
import desiccant from '../../../assets/images/desiccant.svg';
import emptyBowl from '../../../assets/images/empty-bowl.svg';
import emptyList from '../../../assets/images/empty-list.svg';
import emptyVideos from '../../../assets/images/empty-videos.svg';
import feed from '../../../assets/images/feed.svg';
import feedWhite from '../../../assets/images/feed-white.svg';
import feeder from '../../../assets/images/feeder.svg';
import feederBack from '../../../assets/images/feeder-back.svg';
import guideFeeding from '../../../assets/images/guide-feeding.svg';
import guideLive from '../../../assets/images/guide-live.svg';
import guideVideos from '../../../assets/images/guide-videos.svg';
import loadingArrive from '../../../assets/images/loading-arrive.webp';
import loadingWalk from '../../../assets/images/loading-walk.webp';
import logo from '../../../assets/images/logo.svg';
import noNetwork from '../../../assets/images/no-network.svg';
import pageBackground from '../../../assets/images/page-background.svg';
import pageBackgroundPrivate from '../../../assets/images/page-background-private.svg';
import petAll from '../../../assets/images/pet-all.svg';
import petUnknown from '../../../assets/images/pet-unknown.svg';
import planCard from '../../../assets/images/plan-card.svg';
import planHabit from '../../../assets/images/plan-habit.svg';
import planScience from '../../../assets/images/plan-science.svg';
import posterDefault from '../../../assets/images/poster-default.svg';
import privacy from '../../../assets/images/privacy.svg';
import rulerCursor from '../../../assets/images/ruler-cursor.svg';
import sexFemale from '../../../assets/images/sex-female.svg';
import sexFemaleSpayed from '../../../assets/images/sex-female-spayed.svg';
import sexMale from '../../../assets/images/sex-male.svg';
import sexMaleNeutered from '../../../assets/images/sex-male-neutered.svg';
import signedOut from '../../../assets/images/signed-out.svg';
import statsTip from '../../../assets/images/stats-tip.svg';
import stockIn from '../../../assets/images/stock-in.svg';
import stockInBox from '../../../assets/images/stock-in-box.svg';
import album from '../../../assets/images/system_share_svgs/album.svg';
import browser from '../../../assets/images/system_share_svgs/browser.svg';
import close from '../../../assets/images/system_share_svgs/close.svg';
import copyLink from '../../../assets/images/system_share_svgs/copy-link.svg';
import favorites from '../../../assets/images/system_share_svgs/favorites.svg';
import moments from '../../../assets/images/system_share_svgs/moments.svg';
import more from '../../../assets/images/system_share_svgs/more.svg';
import wechat from '../../../assets/images/system_share_svgs/wechat.svg';
import typeCat from '../../../assets/images/type-cat.svg';
import typeDog from '../../../assets/images/type-dog.svg';
import fullScreen from '../../../assets/images/video_player_img/full-screen.svg';
import offScreen from '../../../assets/images/video_player_img/off-screen.svg';
import pause from '../../../assets/images/video_player_img/pause.svg';
import playOne from '../../../assets/images/video_player_img/play-one.svg';
import replayMusic from '../../../assets/images/video_player_img/replay-music.svg';
import speed from '../../../assets/images/video_player_img/speed.svg';
import volumeMute from '../../../assets/images/video_player_img/volume-mute.svg';
import volumeNotice from '../../../assets/images/video_player_img/volume-notice.svg';
import { type PictureFile } from './types';

/**
 * Keys are the file names without folder or extension: sex-male-neutered.svg is imported as
 * sexMaleNeutered and listed as 'sex-male-neutered'. One-word names such as feed or logo use the
 * shorthand, so renaming such an import also renames its key and breaks whoever looks it up. The
 * ending is not part of the key because it differs: the two loading pictures are webp, the others
 * svg. With "satisfies" each value is checked as a PictureFile while the exact keys stay in the
 * type; an annotation as Record<string, PictureFile> would let any misspelt key compile.
 */
export const illustrations = {
  'bowl-pour': bowlPour,
  'bowl-refill': bowlRefill,
  'bowl-wipe': bowlWipe,
  'buffet-tip': buffetTip,
  connect,
  'connect-failed': connectFailed,
  'connect-ok': connectOk,
  desiccant,
  'empty-bowl': emptyBowl,
  'empty-list': emptyList,
  'empty-videos': emptyVideos,
  feed,
  'feed-white': feedWhite,
  feeder,
  'feeder-back': feederBack,
  'guide-feeding': guideFeeding,
  'guide-live': guideLive,
  'guide-videos': guideVideos,
  'loading-arrive': loadingArrive,
  'loading-walk': loadingWalk,
  logo,
  'no-network': noNetwork,
  'page-background': pageBackground,
  'page-background-private': pageBackgroundPrivate,
  'pet-all': petAll,
  'pet-unknown': petUnknown,
  'plan-card': planCard,
  'plan-habit': planHabit,
  'plan-science': planScience,
  'poster-default': posterDefault,
  privacy,
  'ruler-cursor': rulerCursor,
  'sex-female': sexFemale,
  'sex-female-spayed': sexFemaleSpayed,
  'sex-male': sexMale,
  'sex-male-neutered': sexMaleNeutered,
  'signed-out': signedOut,
  'stats-tip': statsTip,
  'stock-in': stockIn,
  'stock-in-box': stockInBox,
  'type-cat': typeCat,
  'type-dog': typeDog,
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
