/** Title of every page of the app, by its slug. A page's key is "app_kestrino-" and its slug. */
const titles = {
  about_device: '关于设备',
  about_us: '关于Kestrino',
  account_delete: '账户注销',
  account_security: '账号与安全',
  assist_set_feed: '辅助设置定时喂食',
  audio: '编辑音效',
  base_setting: '基本设置',
  ble: '调试',
  bt_net_config_debugapp: '蓝牙配网',
  buffet_auto_set: '自助喂食刻度设置',
  buffet_index: '自助餐设置主页',
  camera_download: '录像下载',
  camera_video_list: '录像列表',
  catfood_mission: '猫饭任务',
  check_num: '验证号码',
  collect_video: '收藏视频',
  collegelist: '学院列表',
  dcenter: '个人中心',
  debugentrance: '调试入口',
  device_category: '设备分类',
  device_debug: '设备调试',
  device_messagedetail: '设备消息详情',
  device_model_list: '设备列表',
  device_name: '设备名称',
  device_setting: '设备设置',
  device_sound: '设备语音',
  device_video_list: '设备视频列表',
  dryer_cycle: '干燥剂周期',
  dryer_status: '干燥剂状态',
  eat_video_list: '精彩视频列表',
  eat_video_player: '精彩视频播放器',
  eat_video_player_fs: '精彩视频播放器(横屏)',
  edit_birthday: '编辑生日',
  edit_breed: '编辑品种',
  edit_nickname: '编辑昵称',
  edit_petfood: '编辑宠物粮',
  edit_petinfo: '宠物资料',
  edit_sex: '编辑性别',
  edit_type: '编辑类型',
  edit_useravatar: '编辑头像',
  edit_userinfo: '我的资料',
  edit_usernickname: '用户昵称',
  edit_weight: '编辑体重',
  feed_data: '喂食数据',
  feedback: '帮助与反馈',
  filedetail: '文件详情',
  files: '学院文件',
  firmware_version: '固件版本',
  forget_pwd: '忘记密码',
  habbit_feed: '喂食习惯模式',
  index: '首页',
  list: '列表页',
  live: '互动页面',
  live_fullscreen: '直播横屏页面',
  mcu_version: 'mcu固件版本',
  memorandum_create: '新建备忘录',
  memorandum_list: '备忘录',
  memorandum_type: '提醒事项',
  mergetermsdetail: '服务协议详情',
  mergetermslist: '服务协议列表',
  mode_select: '喂食模式选择',
  more_data: '更多数据',
  mwssage_center: '消息中心',
  net_step1: '第一步(蓝牙)',
  net_step2: '第二步(蓝牙)',
  net_step3: '第三步(蓝牙)',
  net_step4: '第四步(蓝牙)',
  net_wifi_step1: '第一步(WIFI)',
  net_wifi_step2: '第二步(WIFI)',
  net_wifi_step3: '第三步(WIFI)',
  newsfeed: '消息推送',
  orderlist: '订单列表',
  payment: '支付页',
  pets: '关联宠物',
  pshop_active_summary: '设备激活情况',
  pshop_center: '分销个人中心',
  pshop_contract_detail: '合同详情',
  pshop_contract_list: '政策合同',
  pshop_create_order: '添加订单',
  pshop_create_staff: '添加员工',
  pshop_device_list: '设备列表',
  pshop_event: '分销活动列表',
  pshop_event_detail: '分销活动详情',
  pshop_event_join: '活动参与记录',
  pshop_item: '分润明细',
  pshop_log: '分销激励明细',
  pshop_more: '更多',
  pshop_order_list: '订单列表',
  pshop_pool: '分润池',
  pshop_siteuser_mobile: '手机绑定',
  pshop_siteuser_password: '密码重置',
  pshop_siteuser_setting: '个人设置',
  pshop_staff_list: '员工列表',
  pshop_stock_in: '扫码入库',
  pshop_withdraw_history: '提现记录',
  pshop_withdraw_submit: '申请提现',
  reset_pwd: '重置密码',
  scan: '扫码页',
  scient_feed: '科学喂养方式',
  service_messagedetail: '服务消息详情',
  set_meal: '设置顿数',
  share_device: '共享设备',
  share_search: '共享搜索',
  share_setting: '共享管理',
  sharepage: '分享网页',
  shop_list: '商城列表',
  siteuser_bindmobile: '修改手机号',
  smart_feed: '智能喂食方案',
  system_settings: '通用设置',
  timer_add: '添加喂食计划',
  timer_index: '定时模式主页',
  trim: '称重碗配平',
  update_net: '更换网络',
  update_pwd: '修改密码',
  verifycode_new: '验证新号码',
  version_update: '版本更新',
  video_review: '视频回放',
  video_review_fs: '视频回放横屏',
  video_share: '视频分享',
  vipcenter: '会员中心',
  vipcheckout: '会员购买结算',
  vipproduct: '会员产品',
  virtual_switch: '虚拟开关',
  wifi_net_config_debugapp: 'wifi配网',
};
/**
 * Derived from the keys of `titles`, so a new entry there is at once a valid slug, and a misspelt
 * slug fails to compile.
 */
export type PageSlug = keyof typeof titles;
/**
 * `Object.keys` returns plain strings, hence the cast back to the slug type.
 */
const pageSlugs = Object.keys(titles) as PageSlug[];

const PAGE_GROUP = 'app_kestrino';
/**
 * Serves both as a key in `platformTitles` and as the one platform page left out of `webPages`, so
 * the two cannot drift apart.
 */
export const LOGIN_PAGE = 'feature-login';
/**
 * Turns a slug into the key used for navigation and lookups: "live" becomes "app_kestrino-live".
 */
export const pageKey = (slug: PageSlug) => `${PAGE_GROUP}-${slug}`;

/** The pages that the app renders itself. */
export type OwnSlug = Exclude<PageSlug, (typeof webSlugs)[number]>;

/** Pages that the building platform brings along, by their whole keys. */
const platformTitles = {
  'default-home': '欢迎',
  'default-id_5f0c1e2d3a4b5c6d7e8f9a0b': '新手指南',
  'detail-news': '新闻详情',
  'detail-product': '产品详情',
  'feature-about': '关于',
  'feature-account': '我的账户',
  'feature-contact': '联系我们',
  'feature-coupon': '优惠券',
  'feature-couponcard': '卡券',
  'feature-credits': '积分',
  'feature-footer': '版权信息',
  'feature-form': '表单',
  'feature-gameinfo': '游戏活动',
  'feature-gift': '礼品',
  'feature-header': '应用信息',
  'feature-home': '导览',
  'feature-invitation': '邀请家人',
  [LOGIN_PAGE]: '登录',
  'feature-member': '会员信息',
  'feature-notice': '通知',
  'feature-search': '搜索',
  'list-news': '新闻',
  'list-product': '产品',
  'mall-cart': '购物车',
  'mall-checkout': '结算',
};

/** Pages that the web renders, below the navigator's header. */
const webSlugs = ['list', 'mergetermsdetail', 'mergetermslist', 'pshop_pool', 'sharepage'] as const;
/**
 * Whole keys, not slugs. The login page is filtered out and so ends up in `ownPages`, with the
 * custom navigation style. This list must be built before `slideLumapps`, which reads it while the
 * module loads.
 */
export const webPages = [
  ...webSlugs.map(pageKey),
  ...Object.keys(platformTitles).filter((key) => key !== LOGIN_PAGE),
];

/**
 * `navigationStyle` decides about the navigator's header: "custom" hides it, "default" shows it in
 * the two colours given here.
 */
export interface PageSettings {
  navigationBarTitleText: string;
  navigationStyle: 'custom' | 'default';
  navigationBarBackgroundColor: string;
  navigationBarTextStyle: string;
}

/**
 * Titles by whole page key, for both kinds of page. The spreads cannot overwrite each other, since
 * none of the platform keys begins with "app_kestrino-".
 */
const pageTitles: Record<string, string> = {
  ...Object.fromEntries(pageSlugs.map((slug) => [pageKey(slug), titles[slug]])),
  ...platformTitles,
};

/**
 * Settings of every page, derived from its title and from whether `webPages` holds its key.
 * "app_kestrino-list" is in there and gets "default"; "app_kestrino-live" is not and gets
 * "custom". Adding a title is therefore enough to register a page, and adding its slug to
 * `webSlugs` moves it to the web.
 */
export const slideLumapps: Record<string, { json: PageSettings }> = Object.fromEntries(
  Object.entries(pageTitles).map(([key, navigationBarTitleText]) => [
    key,
    {
      json: {
        navigationBarTitleText,
        navigationStyle: webPages.includes(key) ? 'default' : 'custom',
        navigationBarBackgroundColor: '#ffffff',
        navigationBarTextStyle: 'black',
      },
    },
  ]),
);

/** Every page key, in ascending order. */
export const pageKeys = Object.keys(slideLumapps).sort();
/** Those of the pages that the app renders itself. */
export const ownPages = pageKeys.filter((key) => !webPages.includes(key));

/**
 * `pagePath` is a whole page key; the icon fields ending in `Key` hold file names rather than
 * pictures.
 */
export interface TabItem {
  text: string;
  pagePath: string;
  iconPathKey: string;
  selectedIconPathKey?: string;
  selectedIconPath?: string;
}

/**
 * Icon names come from the position in the list: the first tab leads to "app_kestrino-index" with
 * "icon-0.png" and "icon-selected-0.png". Reordering or inserting tabs therefore also changes
 * which icon each one gets. `as const` keeps the slugs literal, so that `pageKey` accepts them.
 */
export const tabbar = {
  color: 'rgb(97, 97, 97)',
  selectedColor: 'rgb(43,43,43)',
  list: (
    [
      ['首页', 'index'],
      ['精彩视频', 'eat_video_list'],
      ['我的', 'dcenter'],
    ] as const
  ).map(([text, slug], index): TabItem => ({
    text,
    pagePath: pageKey(slug),
    iconPathKey: `icon-${index}.png`,
    selectedIconPathKey: `icon-selected-${index}.png`,
  })),
};
/**
 * Page keys of the tabs, in the order in which they are shown; taken once at load, so later
 * changes to `tabbar.list` do not reach it.
 */
export const tabbarPaths = tabbar.list.map((item) => item.pagePath);

/** Title of a page key; `overrides` are titles that web pages set at run time. */
export function getTitleByRouteName(routeName = '', overrides: Record<string, string | null> = {}): string {
  // An unknown page is titled with its own key, and an empty name with "default-name".
  const fallback = routeName || 'default-name';
  // Only own members count: a plain lookup of "constructor" would find the inherited function, and
  // reading its `json` would then fail below.
  const page = Object.hasOwn(slideLumapps, routeName) ? slideLumapps[routeName] : undefined;
  if (!page) return fallback;
  // `??` lets a null or absent override fall through to the built-in title, while an empty string
  // is kept and gives an empty title.
  return overrides[routeName] ?? (page.json.navigationBarTitleText || fallback);
}

/**
 * `headerShown` is optional because an unknown route leaves it open.
 */
export interface HeaderStyles {
  headerShown?: boolean;
  headerStyle: { backgroundColor: string };
  headerTintColor: string;
}

/**
 * Translates a page's settings into header options. Web pages get a visible header, while pages
 * that the app renders hide it and draw their own top.
 */
export function getHeaderStylesByRouteName(routeName: string): HeaderStyles {
  const page = Object.hasOwn(slideLumapps, routeName) ? slideLumapps[routeName] : undefined;
  // Unknown routes get black on white, with `headerShown` left out, so this function neither shows
  // nor hides their header.
  if (!page) return { headerStyle: { backgroundColor: '#FFF' }, headerTintColor: '#000' };
  // The text style becomes a colour: "black" gives "#000", and any other value gives white.
  return {
    headerShown: page.json.navigationStyle !== 'custom',
    headerStyle: { backgroundColor: page.json.navigationBarBackgroundColor },
    headerTintColor: page.json.navigationBarTextStyle === 'black' ? '#000' : '#FFF',
  };
}
