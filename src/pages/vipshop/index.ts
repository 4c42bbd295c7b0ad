export const shopPages = {
  orderlist: () => import('./orderlist/Screen'),
  shop_list: () => import('./shop_list/Screen'),
  vipcenter: () => import('./vipcenter/Screen'),
  vipcheckout: () => import('./vipcheckout/Screen'),
  vipproduct: () => import('./vipproduct/Screen'),
};
