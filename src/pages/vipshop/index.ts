export const shopPages = {
  orderlist: () => import('./orderlist/Screen'),
  payment: () => import('./payment/Screen'),
  shop_list: () => import('./shop_list/Screen'),
  vipcenter: () => import('./vipcenter/Screen'),
  vipcheckout: () => import('./vipcheckout/Screen'),
  vipproduct: () => import('./vipproduct/Screen'),
};
