import { LOGIN_PAGE, pageKey, pageKeys, tabbarPaths } from '#/config/pages';
import Home from '#/pages/home/Screen';

import { lazyScreen, type LoadScreen, type Screen } from './lazyScreen';
import { plainPage } from './plainPage';

/** The pages that are built. */
const pages: Record<string, LoadScreen> = {
  [LOGIN_PAGE]: () => import('#/pages/account/login/Screen'),
  [pageKey('dcenter')]: () => import('#/pages/account/dcenter/Screen'),
  [pageKey('mode_select')]: () => import('#/pages/feeding/mode_select/Screen'),
  [pageKey('timer_index')]: () => import('#/pages/feeding/timer_index/Screen'),
  [pageKey('timer_add')]: () => import('#/pages/feeding/timer_add/Screen'),
};

/** The pages that are still to be built: each shows its title and a way back until it moves up into `pages`. */
const pagesToCome = [
  ...`
    live live_fullscreen
    buffet_auto_set buffet_index catfood_mission audio
    ble update_net net_step1 net_step2 net_step3 net_step4 net_wifi_step1 net_wifi_step2 net_wifi_step3
    device_category device_model_list debugentrance bt_net_config_debugapp wifi_net_config_debugapp scan device_debug
    device_setting base_setting device_name pets trim dryer_status dryer_cycle about_device
    share_device share_setting share_search firmware_version device_sound mcu_version
    eat_video_list eat_video_player collect_video video_review eat_video_player_fs video_review_fs
    device_video_list video_share camera_video_list camera_download
    memorandum_list memorandum_create memorandum_type mwssage_center device_messagedetail
    feed_data more_data service_messagedetail newsfeed
    assist_set_feed scient_feed smart_feed habbit_feed set_meal
    edit_petinfo edit_weight edit_breed edit_sex edit_nickname edit_type edit_birthday edit_petfood
    forget_pwd reset_pwd edit_userinfo edit_usernickname edit_useravatar system_settings account_security
    siteuser_bindmobile verifycode_new virtual_switch about_us version_update feedback account_delete check_num update_pwd
    shop_list vipproduct vipcheckout payment orderlist vipcenter
    pshop_stock_in pshop_staff_list pshop_create_staff pshop_order_list pshop_create_order pshop_withdraw_history
    pshop_contract_list pshop_contract_detail pshop_device_list
    pshop_siteuser_setting pshop_siteuser_password pshop_siteuser_mobile
    collegelist files filedetail pshop_item pshop_withdraw_submit pshop_active_summary pshop_more pshop_log
    pshop_event pshop_event_detail pshop_event_join pshop_center
  `
    .trim()
    .split(/\s+/)
    .map(pageKey),
];

/** The screen of every page that the app draws itself, by page key. */
export const PageScreens: Record<string, Screen> = Object.fromEntries([
  // Every start needs it, so it comes with the app instead of being fetched.
  [pageKey('index'), Home],
  ...Object.entries(pages).map(([key, load]) => [key, lazyScreen(key, load)] as const),
  ...pagesToCome.map((key) => [key, plainPage(key)] as const),
]);

const otherScreens: Record<string, Screen> = {};

/** Still to be built, too: the host of the web pages, and the screens for payment, scanner and rich text. */
export const screenOf = (key: string): Screen => PageScreens[key] ?? (otherScreens[key] ??= plainPage(key));

/** The pages that open on top of the tabs. */
export const simplePages = pageKeys.filter((key) => !tabbarPaths.includes(key));
