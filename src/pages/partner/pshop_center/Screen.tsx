/*
 * Draws the signed-in member's page: profile, agency level with the balance, device counts and a
 * menu. OfficeBody wraps these parts and takes the state with the sign-in and refresh actions;
 * each part receives the whole page object and picks what it needs. Controls that lead to another
 * page share the action func1 and differ in their event data, the slug to open. The member's role
 * decides whether the device card, the withdrawal control and some menu entries are drawn.
 */
import { Avatar, PageFrame } from '#/components';
import { pageKey, type PageSlug } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { mayOpen, memberName, type PartnerPermission } from '#/records';
import { createPage } from '#/runtime/createPage';

import { OfficeBody } from '../OfficeBody';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Pairs of a field in the agency's figures and its label, in the order shown. As const keeps the
 * field names literal, so agg.data[field] is checked against the type of the figures.
 */
const counters = [
  ['device_inbind_count', '待绑定'],
  ['device_bind_count', '已绑定'],
  ['device_inactive_count', '未激活'],
  ['device_active_count', '已激活'],
] as const;

/**
 * An entry with a permission is drawn only if the role may open it; one without, such as the
 * academy, is drawn for everybody. The slug is both the page to open and the React key, so two
 * entries may not share one.
 */
const entries: { text: string; icon: string; slug: PageSlug; permission?: PartnerPermission }[] = [
  { text: '订单数据', icon: 'menu-orders', slug: 'pshop_order_list', permission: 'pshop_order_list' },
  { text: '活动数据', icon: 'menu-events', slug: 'pshop_event_join' },
  {
    text: '政策&合同',
    icon: 'menu-contracts',
    slug: 'pshop_contract_list',
    permission: 'pshop_contract_list',
  },
  { text: '人员列表', icon: 'menu-staff', slug: 'pshop_staff_list', permission: 'pshop_staff_list' },
  { text: '设备入库', icon: 'menu-stock-in', slug: 'pshop_stock_in', permission: 'pshop_stock_in' },
  { text: 'Kestrino学院', icon: 'menu-academy', slug: 'collegelist' },
];

/**
 * Member and agency can both be null, and then the name and the agency line stay blank. The names
 * take the free width and are cut after one and two lines, so long ones cannot push the settings
 * control out of the row.
 */
const Profile = ({ state: { member, service_agency }, s, t, bind }: Page) => (
  <View style={s.profile}>
    <Avatar image={member?.data.avatar} size={50} />
    <View style={s.names}>
      <Text numberOfLines={1} style={s.name}>
        {member && memberName(member.data)}
      </Text>
      <Text numberOfLines={2} style={s.agency}>
        {t(service_agency?.data.name ?? '')}
      </Text>
    </View>
    <View
      accessibilityLabel={t('个人设置')}
      style={s.settings}
      onClick={bind('View37:onClick:func1:', { eventData: 'pshop_siteuser_setting' })}
    >
      <PivoracImage src="settings" style={s.settingsIcon} />
    </View>
  </View>
);

/**
 * Without an agency the level line ends at its V. The balance and the withdrawal are separate tap
 * targets in one bar, with pages of their own. When the role may not withdraw, the balance part
 * fills the whole bar, since it has flex: 1.
 */
const Level = (page: Page) => {
  const { service_agency } = page.state;
  const { s, t, bind } = page;
  return (
    <View style={s.level}>
      <View style={s.levelRow}>
        <PivoracImage src="vip" color="#FFE3A0" style={s.levelIcon} />
        <Text style={s.levelText}>{`${t('服务商等级V')}${service_agency?.data.level ?? ''}`}</Text>
      </View>
      <Text style={s.slogan}>{t('下单获赠激励金, 更多奖品等你来兑')}</Text>
      <View style={s.balance}>
        <View style={s.pool} onClick={bind('View39:onClick:func1:', { eventData: 'pshop_pool' })}>
          <Text style={s.balanceLabel}>{t('激励金')}</Text>
          <Text numberOfLines={1} style={s.balanceValue}>
            {priceformat(service_agency?.data.balance, 'int')}
          </Text>
          <PivoracImage src="row-arrow" style={s.moreArrow} />
        </View>
        {mayOpen(page.state.role, 'pshop_withdraw_submit') && (
          <View
            style={s.withdraw}
            onClick={bind('View17:onClick:func1:', { eventData: 'pshop_withdraw_submit' })}
          >
            <Text style={s.withdrawText}>{t('我要提现')}</Text>
          </View>
        )}
      </View>
    </View>
  );
};

/**
 * The head leads to pshop_more, while the four counters are one tap target that leads to
 * pshop_device_list. A figure missing from agg is shown as 0; whether there are figures at all is
 * settled by the page before it draws this card.
 */
const Devices = ({ state: { agg }, s, t, bind }: Page) => (
  <View style={s.card}>
    <View style={s.cardHead}>
      <Text style={s.cardTitle}>{t('设备信息')}</Text>
      <View style={s.more} onClick={bind('View18:onClick:func1:', { eventData: 'pshop_more' })}>
        <Text style={s.moreText}>{t('更多数据')}</Text>
        <PivoracImage src="row-arrow" style={s.moreArrow} />
      </View>
    </View>
    <View style={s.counters} onClick={bind('View19:onClick:func1:', { eventData: 'pshop_device_list' })}>
      {counters.map(([field, label]) => (
        <View key={field} style={s.counter}>
          <Text style={s.count}>{agg?.data[field] ?? 0}</Text>
          <Text style={s.countLabel}>{t(label)}</Text>
        </View>
      ))}
    </View>
  </View>
);

/**
 * Entries are filtered before they are mapped, so a hidden one leaves no gap. Two of the six need
 * no permission: a role that may open just pshop_stock_in sees three entries and the sign-out,
 * which fill one row of four. Signing out is not in the entries because it runs func4 and opens no
 * page by slug.
 */
const Menu = (page: Page) => {
  const { state, s, t, bind } = page;
  return (
    <View style={s.card}>
      <View style={s.cardHead}>
        <Text style={s.cardTitle}>{t('功能菜单')}</Text>
      </View>
      <View style={s.menu}>
        {entries
          .filter(({ permission }) => !permission || mayOpen(state.role, permission))
          .map(({ text, icon, slug }) => (
            <View key={slug} style={s.entry} onClick={bind('View29:onClick:func1:', { eventData: slug })}>
              <PivoracImage src={icon} style={s.entryIcon} />
              <Text style={s.entryText}>{t(text)}</Text>
            </View>
          ))}
        <View style={s.entry} onClick={bind('View38:onClick:func4:')}>
          <PivoracImage src="menu-sign-out" style={s.entryIcon} />
          <Text style={s.entryText}>{t('注销登录')}</Text>
        </View>
      </View>
    </View>
  );
};

export default createPage({
  pageKey: pageKey('pshop_center'),
  createStyles,
  workflowStoreOptionsFactory,
  // The device card needs both figures and permission. agg is null while the figures are not known
  // and undefined when the server has counted none; !! covers both, so the card is left out and
  // not drawn full of zeros.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('我的')} barColor={colors.page}>
        <OfficeBody
          state={state}
          onSignIn={bind('View36:onClick:func6:')}
          onRefresh={bind('View45:onClick:func2:')}
        >
          <ScrollView contentStyle={s.content}>
            <Profile {...page} />
            <Level {...page} />
            {!!state.agg && mayOpen(state.role, 'pshop_device_list') && <Devices {...page} />}
            <Menu {...page} />
          </ScrollView>
        </OfficeBody>
      </PageFrame>
    );
  },
});
