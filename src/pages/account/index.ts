export const accountPages = {
  about_us: () => import('./about_us/Screen'),
  account_delete: () => import('./account_delete/Screen'),
  dcenter: () => import('./dcenter/Screen'),
  system_settings: () => import('./system_settings/Screen'),
  version_update: () => import('./version_update/Screen'),
  virtual_switch: () => import('./virtual_switch/Screen'),
};
