import { androidVersion } from '#/platform/androidVersion';
import { type Video } from '#/records';
import { saveMedia } from '#/runtime/api/files';
import { type PageContext } from '#/runtime/context';
import { favourites } from '#/runtime/favourite';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { findVideo, GONE } from '../findVideo';
import { openersList } from '../shownList';

export interface State {
  video: Video | null;
  /** Why there is none; empty while it loads. */
  failure: string;
  fullScreen: boolean;
  /** The controls over the full-screen picture. */
  showTool: boolean;
  /** The sheet of further actions. */
  showAS: boolean;
  /** Percent of the running download. */
  progress: number | null;
}
type Action = StoreAction<State>;

/** Versions of Android on which the album's own question does not say what the permission is for. */
const ASK_FOR_STORAGE = [9, 11];
const STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE';

const shareTargets = [
  { type: 'wechat', name: '微信' },
  { type: 'moments', name: '朋友圈' },
  { type: 'favorites', name: '微信收藏' },
  { type: 'copylink', name: '复制链接' },
  { type: 'browser', name: '浏览器打开' },
];

/** `staysFull`: the page has no other layout, so leaving full screen leaves it. */
export const playerActions = (staysFull: boolean) => (context: PageContext<State>) => {
  const {
    checkNetStatus,
    confirm,
    goBack,
    loadConfig,
    reportRefusal,
    request,
    set,
    showLateChange,
    singleFlight,
    toast,
    toggle,
  } = pageActions(context);
  const turnFavourite = favourites(context);

  const onCreateState = (): State => ({
    video: null,
    failure: '',
    fullScreen: staysFull,
    showTool: true,
    showAS: false,
    progress: null,
  });

  /** The user reads it on the page below. */
  function leave(reason: string) {
    context.showToast({ title: reason });
    goBack();
  }

  async function load({ state, patch }: Action) {
    if (state.video) return;
    const reply = await findVideo(context);
    if (reply.status === 'error') {
      return patch({ failure: reply.message || '操作错误！' });
    }
    const { video } = reply;
    if (!video) return leave(GONE);
    if (!video.data.url) return leave('视频生成中');
    patch({ video, failure: '' });
    const filters = { data__video_uuid: video.uuid, data__active: true };
    const found = await request('collect.user_list', { limit: 1, offset: 0, filters, order_by: [] });
    if (found.status === 'error') return;
    // The user may have turned the star meanwhile.
    video.data.is_collect ??= found.objects.length > 0;
    patch({ video });
  }

  /** The same video in the list that the page below shows. */
  const rowsOf = (video: Video) => openersList(context).filter(({ uuid }) => uuid === video.uuid);

  async function toggleFavourite({ state: { video } }: Action) {
    if (!video) return;
    const isTurned = await turnFavourite(video, ...rowsOf(video));
    showLateChange();
    if (isTurned && staysFull) toast(video.data.is_collect ? '收藏成功' : '取消收藏成功');
  }

  const share = singleFlight(async ({ state: { video } }: Action) => {
    if (!video || !(await checkNetStatus())) return;
    const page = (await loadConfig())?.data.video_share_url;
    // The sheet would lie over another page.
    if (!context.isInFront()) return;
    if (!page) return toast('操作错误！');
    await context.showSystemShare({
      message: context.t('Drowsel用户分享了一个精彩视频给你'),
      description: context.t('点击进入可观看宠物视频，同时下载最新版app'),
      url: `${page}?uuid=${video.uuid}`,
      image: video.data.poster,
      list: shareTargets,
    });
  });

  const download = singleFlight(async ({ state: { video }, patch }: Action) => {
    if (!video || !(await checkNetStatus())) return;
    patch({ showAS: false });
    // Tells the maker which phones save videos; nobody waits for it.
    void request('motion_admin.debug_data', { data: { constants: androidVersion.constants } });
    if (ASK_FOR_STORAGE.includes(Number(androidVersion.constants.Release))) {
      await context.requestAndroidPermission(STORAGE, {
        title: '允许文件储存权限',
        message: '是否允许视频储存到手机',
        buttonNegative: '拒绝',
        buttonPositive: '允许',
      });
    }
    const show = (progress: number | null) => patch({ progress });
    const texts = { refused: '下载视频需要开启读取手机存储权限', saved: '下载完成' };
    await saveMedia(video.data.url, texts, show);
    show(null);
  });

  async function deleteVideo(video: Video): Promise<boolean> {
    if (reportRefusal(await request('video.delete', { id: video.id }))) return false;
    const list = openersList(context);
    for (const row of rowsOf(video)) list.splice(list.indexOf(row), 1);
    return true;
  }

  /** Whoever came from the favourites takes the video from these alone, as long as it is one. */
  const remove = singleFlight(async ({ state: { video }, patch }: Action) => {
    patch({ showAS: false });
    if (!video) return;
    // Until the server has told, it is one.
    const isFavourite = context.query.page === 'collect' && (video.data.is_collect ??= true);
    const question = isFavourite ? '是否取消收藏此视频' : '删除后不可恢复，是否删除';
    if (!(await confirm(question)) || !(await checkNetStatus())) return;
    if (await (isFavourite ? turnFavourite(video) : deleteVideo(video))) goBack();
  });

  return {
    actions: {
      onCreateState,
      onShow: load,
      func2: download,
      func9: share,
      func13: remove,
      func14: set({ 'state.fullScreen': true, 'state.showTool': true }),
      func15: toggleFavourite,
      func18: toggle('state.showAS'),
      exitScreenFull: staysFull ? goBack : set({ 'state.fullScreen': false }),
      changeControlButtons: toggle('state.showTool'),
    },
  };
};
