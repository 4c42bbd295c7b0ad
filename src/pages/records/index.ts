/**
 * Maps page keys to functions that import the screens, so importing this map loads none of them
 * yet.
 */
export const recordPages = {
  feed_data: () => import('./feed_data/Screen'),
  more_data: () => import('./more_data/Screen'),
  mwssage_center: () => import('./mwssage_center/Screen'),
  device_messagedetail: () => import('./device_messagedetail/Screen'),
  service_messagedetail: () => import('./service_messagedetail/Screen'),
  newsfeed: () => import('./newsfeed/Screen'),
};
