/*
 * Holds the content of the web pages as a table from page key to a function that gets the caller
 * and the query and returns blocks. Content that is the same for everybody goes through only; what
 * needs an account goes through forMember, which shows the sign-in blocks to anybody else. The
 * other functions above the table turn records into rows, and the pages add where a row leads.
 * Texts stay Chinese here, because the Chinese text itself is what translations are looked up by
 * when the blocks become HTML.
 */
import { getTitleByRouteName, pageKey, webPages } from '#/config/pages';
import { settings } from '#/config/settings';
import { isTransferReported, maskMobile, mayOpen, memberName, vipLevel } from '#/records';

import { termsText } from '../api/pages';
import { newestRelease } from '../api/releases';
import { isSignedIn, type SignedIn } from '../base/registry';
import {
  deviceMembers,
  deviceModels,
  devices,
  isListed,
  messages,
  type Order,
  orders,
  type Version,
  versions,
} from '../records';
import { placeOf } from '../partners/agencies';
import { balanceOf, earningsOf, yuan } from '../partners/earnings';
import { planOf, stateOf } from '../shop/orders';
import { type Block, opens, opensKey, type Row } from './blocks';
import { type Visit, type WebPage } from './types';

/**
 * Runs once per visit, so what it reads from the records inside its body is current.
 */
type Draw = (visit: Visit) => WebPage;

/**
 * Takes finished blocks, which are built once when the module loads and shared by later visits.
 * Anything that depends on the caller, the query or changing records needs a function of its own
 * instead.
 */
const only =
  (...blocks: Block[]): Draw =>
  () => ({ blocks });

const signIn: Block[] = [{ empty: '您尚未登录' }, { button: '登录', sends: opensKey('feature-login') }];

/** For what belongs to somebody. */
const forMember =
  (draw: (caller: SignedIn) => Block[]): Draw =>
  ({ caller }) => ({ blocks: isSignedIn(caller) ? draw(caller) : signIn });

/**
 * Gives the empty text in place of a card without rows, so callers can hand over whatever they
 * have found without checking its length.
 */
const rowsOr = (empty: string, rows: Row[]): Block => (rows.length ? { rows } : { empty });

const membershipsOf = ({ member }: SignedIn) =>
  deviceMembers
    .all((it) => isListed(it) && it.data.member_uuid === member.uuid)
    .flatMap((membership) => {
      // A membership whose device can't be found yields an empty array, which flatMap drops, so
      // callers can rely on having both.
      const device = devices.get(membership.data.device_uuid);
      return device ? { device, membership } : [];
    });

/**
 * The query handed to sends holds the uuid of the device, not that of the membership. The caller
 * decides which page it opens, such as live on the home page or share_device for invitations.
 */
const deviceRows = (found: ReturnType<typeof membershipsOf>, sends: (query: object) => Row['sends']): Block =>
  rowsOr(
    '还没有喂食器',
    found.map(({ device: { uuid, data } }) => ({ label: data.name, sends: sends({ uuid }) })),
  );

const addFeeder: Block = { button: '添加设备', sends: opens('device_model_list') };

/** What waits for its payment. */
const openOrders = ({ member }: SignedIn): Order[] =>
  orders.all((order) => order.hidden.member_uuid === member.uuid && stateOf(order) === 'topay');
/**
 * Has no target of its own, so by itself it would be drawn as plain text. The cart adds the
 * checkout page and the checkout adds the payment of that order.
 */
const orderRow = ({ data }: Order): Row => ({
  label: data.product_name,
  value: yuan(data.money),
  hint: isTransferReported(data) ? '待审核' : undefined,
});

/**
 * An account may lack a mobile number, and the empty text takes its place.
 */
const nameOf = ({ member, siteuser }: SignedIn) =>
  memberName({ nickname: member.data.nickname, mobile: siteuser.data.mobile ?? '' });

/**
 * The keys serve twice: as the type in the query of the terms page and as the argument of
 * termsText. Renaming one means changing the check in the mergetermsdetail page as well.
 */
const terms = { service: '服务协议', privacy: '隐私政策' } as const;
const termsRows: Row[] = Object.entries(terms).map(([type, label]) => ({
  label,
  sends: opens('mergetermsdetail', { type }),
}));

/**
 * Newest first, taking a higher id as the later release.
 */
const releases = () => versions.all().sort((one, other) => other.id - one.id);
const subjects = { main: '固件', mcu: 'MCU 固件' };
/**
 * A version without an ota_type is one of the app itself, so it bears the app's name.
 */
const subjectOf = ({ data: { ota_type } }: Version) => (ota_type ? subjects[ota_type] : 'Drowsel');

/**
 * Leaves out the page that shows the list, so that it doesn't link to itself.
 */
const directory = (from: string): Row[] =>
  webPages
    // These show one record, which a list has to choose first.
    .filter((key) => !key.includes('detail') && key !== from)
    .map((key) => ({ label: getTitleByRouteName(key), sends: opensKey(key) }));

/** What somebody shares: what the query tells, or else the app itself. */
const sharing: Draw = ({ query, caller: { origin } }) => {
  // An empty title in the query falls back as well, which ?? would let through.
  const title = query.title || 'Drowsel';
  const description = query.description || 'Kestrino 智能喂食器的伴侣应用';
  const isWebAddress = /^https?:\/\//i.test(query.url ?? '');
  const webpageUrl = isWebAddress ? query.url! : `${origin}/qapi/u/${settings.companyNickname}/release/view`;
  const thumbImageUrl = `${origin}/cdn/category-feeder.webp`;
  const options = { title, description, thumbImageUrl, webpageUrl, scene: 0 };
  // The address is nested twice: the app gets a bridge call named callLumRuntime, whose option in
  // turn names the clipboard function and its data.
  const copying = { apiName: 'setClipboardData', option: { data: webpageUrl } };
  return {
    blocks: [
      { heading: title },
      { text: description },
      { rows: [{ label: webpageUrl }] },
      {
        button: '分享给微信好友',
        sends: { action: 'bridge:share', params: { target: 'shareWebpage', options } },
      },
      {
        button: '复制链接',
        sends: { action: 'bridge:call', params: { name: 'callLumRuntime', option: copying } },
        done: '复制成功',
      },
    ],
  };
};

/** Content of the web pages by their keys. */
export const pages: Readonly<Record<string, Draw>> = {
  [pageKey('list')]: only({ rows: directory(pageKey('list')) }),
  [pageKey('mergetermslist')]: only({ rows: termsRows }),
  [pageKey('mergetermsdetail')]: ({ query, caller }) => {
    // Whatever isn't "privacy" counts as the service terms, so a missing or unknown type still
    // finds a title and a text.
    const type = query.type === 'privacy' ? 'privacy' : 'service';
    return { title: terms[type], blocks: [{ html: termsText(type, caller.lang) }] };
  },
  [pageKey('pshop_pool')]: forMember(({ member }) => {
    // Without an agency there are no sums to show, so the page ends here with a single text.
    const { agency, role } = placeOf(member);
    if (!agency) return [{ empty: '您还不是合作伙伴' }];
    // Built for everybody with an agency but added below only if the role may open the withdrawal
    // page, so nobody gets a button to a page closed to them.
    const withdraw: Block = { button: '申请提现', sends: opens('pshop_withdraw_submit') };
    return [
      {
        rows: [
          { label: '待分润金额', value: yuan(balanceOf(agency)) },
          { label: '历史分润金额', value: yuan(earningsOf(agency).money) },
          { label: '分润明细', sends: opens('pshop_item') },
        ],
      },
      ...(mayOpen(role, 'pshop_withdraw_submit') ? [withdraw] : []),
    ];
  }),
  [pageKey('sharepage')]: sharing,

  'default-home': ({ caller }) => ({
    blocks: isSignedIn(caller)
      ? [
          { heading: nameOf(caller) },
          deviceRows(membershipsOf(caller), (query) => opens('live', query)),
          addFeeder,
        ]
      : signIn,
  }),
  'default-id_5f0c1e2d3a4b5c6d7e8f9a0b': only(
    { heading: '三步开始使用' },
    {
      rows: [
        { label: '添加喂食器', hint: '通电后，让它连上家里的 Wi-Fi', sends: opens('device_model_list') },
        { label: '设置喂食', hint: '在首页选择喂食器和喂食模式', sends: opens('index') },
        { label: '观看精彩视频', hint: '宠物每次进食都会自动录下', sends: opens('eat_video_list') },
      ],
    },
  ),
  'feature-home': only({
    rows: [
      { label: '首页', sends: opens('index') },
      { label: '精彩视频', sends: opens('eat_video_list') },
      { label: '我的', sends: opens('dcenter') },
      { label: '消息中心', sends: opens('mwssage_center') },
      { label: '备忘录', sends: opens('memorandum_list') },
    ],
  }),
  'feature-search': only({ search: '搜索页面' }, { rows: directory('feature-search') }),

  'list-news': () => ({
    blocks: [
      {
        rows: releases().map((release) => ({
          label: subjectOf(release),
          hint: release.data.summary,
          value: release.data.code,
          sends: opensKey('detail-news', { id: release.id }),
        })),
      },
    ],
  }),
  'detail-news': ({ query }) => {
    // An id that is missing or finds nothing leads to the newest release instead of an error. This
    // counts on there being at least one release.
    const release = versions.byId(Number(query.id)) ?? newestRelease()!;
    return {
      blocks: [
        { heading: subjectOf(release) },
        { text: `${release.data.code} · ${release.created.slice(0, 10)}` },
        { text: release.data.summary },
      ],
    };
  },
  'list-product': ({ caller: { origin } }) => ({
    blocks: [
      {
        rows: deviceModels.all().map(({ id, data }) => ({
          label: data.name,
          image: `${origin}/cdn/${data.image}`,
          sends: opensKey('detail-product', { id }),
        })),
      },
    ],
  }),
  'detail-product': ({ query, caller: { origin } }) => {
    // Falls back to the first model in the same way, so deviceModels must not be empty.
    const { name, code, image } = (deviceModels.byId(Number(query.id)) ?? deviceModels.all()[0]!).data;
    return {
      title: name,
      blocks: [{ rows: [{ label: name, hint: code, image: `${origin}/cdn/${image}` }] }, addFeeder],
    };
  },

  'feature-about': () => ({
    blocks: [
      { heading: 'Drowsel' },
      { text: 'Kestrino 智能喂食器的伴侣应用' },
      {
        rows: [
          { label: '新手指南', sends: opensKey('default-id_5f0c1e2d3a4b5c6d7e8f9a0b') },
          { label: '产品', sends: opensKey('list-product') },
          { label: '新闻', sends: opensKey('list-news') },
          { label: '分享 Drowsel', sends: opens('sharepage') },
          { label: '联系我们', sends: opensKey('feature-contact') },
        ],
      },
    ],
  }),
  'feature-header': () => ({
    blocks: [{ heading: 'Drowsel' }, { text: `${settings.companyName} · ${settings.releaseVersion}` }],
  }),
  'feature-footer': only(
    { text: `© ${settings.companyName}` },
    ...(settings.icp ? [{ text: settings.icp }] : []),
    { rows: termsRows },
  ),
  'feature-contact': only({
    rows: [
      { label: '帮助与反馈', hint: '写下您的问题，我们会尽快回复', sends: opens('feedback') },
      { label: '官方网站', value: settings.companyDomain },
    ],
  }),
  'feature-form': only(
    { text: '遇到问题或有好的建议？请告诉我们。' },
    { button: '填写反馈', sends: opens('feedback') },
  ),

  'feature-account': forMember((caller) => [
    {
      rows: [
        { label: '昵称', value: nameOf(caller), sends: opens('edit_userinfo') },
        { label: '手机号码', value: maskMobile(caller.siteuser.data.mobile ?? '') },
        { label: '账号与安全', sends: opens('account_security') },
      ],
    },
  ]),
  'feature-notice': forMember(({ member }) => [
    rowsOr(
      '暂无消息',
      messages
        .all(({ data }) => data.member_uuid === member.uuid)
        .sort((one, other) => (one.created < other.created ? 1 : -1))
        .slice(0, 20)
        .map(({ created, data: { name, summary } }) => ({
          label: name,
          hint: summary,
          value: created.slice(5, 10),
          sends: opens('mwssage_center'),
        })),
    ),
  ]),
  'feature-invitation': forMember((caller) => {
    // Feeders can be offered for sharing only where the membership's auth is '1'. Somebody with
    // other memberships alone sees the empty text and the button for adding a feeder.
    const own = membershipsOf(caller).filter(({ membership }) => membership.data.auth === '1');
    return [
      { text: '选择一台喂食器，邀请家人一起照看。' },
      deviceRows(own, (query) => opens('share_device', query)),
      ...(own.length ? [] : [addFeeder]),
    ];
  }),

  'feature-member': forMember((caller) => {
    const found = membershipsOf(caller);
    return [
      { heading: nameOf(caller) },
      rowsOr(
        '还没有喂食器',
        found.map(({ device, membership }) => {
          // The plan belongs to the membership and not to the device, which is why both are needed
          // for a row. An empty vip_expire gives an empty hint, which is then not drawn.
          const { is_vip, vip_type, vip_expire } = planOf(membership);
          return {
            label: device.data.name,
            value: is_vip ? vipLevel(vip_type) : '未开通',
            hint: vip_expire.slice(0, 10),
          };
        }),
      ),
      found.length ? { button: '会员中心', sends: opens('vipcenter') } : addFeeder,
    ];
  }),
  'mall-cart': forMember((caller) => [
    rowsOr(
      '购物车是空的',
      openOrders(caller).map((order) => ({ ...orderRow(order), sends: opensKey('mall-checkout') })),
    ),
    { button: '选购会员产品', sends: opens('vipproduct') },
  ]),
  'mall-checkout': forMember((caller) => {
    // The cart leads here without naming an order, so the waiting orders are read again and the
    // user picks one.
    const waiting = openOrders(caller);
    // The uuid tells the payment page which order to settle.
    const pay = ({ uuid }: Order) => opens('payment', { uuid });
    return [
      rowsOr(
        '没有待付款的订单',
        waiting.map((order) => ({ ...orderRow(order), sends: pay(order) })),
      ),
      ...(waiting.length ? [{ text: '选择一个订单付款' }] : []),
    ];
  }),

  // The maker has none of these.
  'feature-coupon': only({ empty: '暂无优惠券' }),
  'feature-couponcard': only({ empty: '暂无卡券' }),
  'feature-credits': only({ empty: '暂无积分' }),
  'feature-gameinfo': only({ empty: '暂无游戏活动' }),
  'feature-gift': only({ empty: '暂无礼品' }),
};
