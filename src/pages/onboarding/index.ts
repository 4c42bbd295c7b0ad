export const onboardingPages = {
  device_category: () => import('./device_category/Screen'),
  device_model_list: () => import('./device_model_list/Screen'),
  update_net: () => import('./update_net/Screen'),
  net_step1: () => import('./net_step1/Screen'),
};
