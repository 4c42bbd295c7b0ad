export const shopPages = {
  shop_list: () => import('./shop_list/Screen'),
};
