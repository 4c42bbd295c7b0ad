/**
 * Maps page names to functions that import their screens, so that a screen's module is loaded when
 * its function is called and not together with this map.
 */
export const videoPages = {
  eat_video_list: () => import('./eat_video_list/Screen'),
  device_video_list: () => import('./device_video_list/Screen'),
  collect_video: () => import('./collect_video/Screen'),
  camera_video_list: () => import('./camera_video_list/Screen'),
  camera_download: () => import('./camera_download/Screen'),
  eat_video_player: () => import('./eat_video_player/Screen'),
  eat_video_player_fs: () => import('./eat_video_player_fs/Screen'),
  video_review: () => import('./video_review/Screen'),
  video_review_fs: () => import('./video_review_fs/Screen'),
  video_share: () => import('./video_share/Screen'),
};
