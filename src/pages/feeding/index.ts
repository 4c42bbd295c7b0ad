export const feedingPages = {
  mode_select: () => import('./mode_select/Screen'),
  timer_index: () => import('./timer_index/Screen'),
  timer_add: () => import('./timer_add/Screen'),
  buffet_auto_set: () => import('./buffet_auto_set/Screen'),
  buffet_index: () => import('./buffet_index/Screen'),
  audio: () => import('./audio/Screen'),
  catfood_mission: () => import('./catfood_mission/Screen'),
};
