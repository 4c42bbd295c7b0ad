/**
 * Maps page slugs to functions that import their screens. An import starts when its function is
 * called, not when this map is read.
 */
export const partnerPages = {
  collegelist: () => import('./collegelist/Screen'),
  filedetail: () => import('./filedetail/Screen'),
  files: () => import('./files/Screen'),
  pshop_active_summary: () => import('./pshop_active_summary/Screen'),
  pshop_event: () => import('./pshop_event/Screen'),
  pshop_event_detail: () => import('./pshop_event_detail/Screen'),
  pshop_event_join: () => import('./pshop_event_join/Screen'),
  pshop_log: () => import('./pshop_log/Screen'),
};
