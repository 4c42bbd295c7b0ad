import { Avatar, BarButton, EmptyView, PagedList, PageFrame, PillButton, TabBar } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { memberName, vipLevel, type VipPlan } from '#/records';
import { createPage } from '#/runtime/createPage';

import { PlanCard } from '../components/PlanCard';
import { TemplateText } from '../components/TemplateText';
import { tabs, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const MemberCard = ({ state: { member, vip_type }, s, t, bind }: Page) => (
  <View style={s.member}>
    <Avatar image={member?.data.avatar} size={46} />
    <View style={s.who}>
      <Text numberOfLines={1} style={s.name}>
        {member && memberName(member.data)}
      </Text>
      <View style={s.level}>
        <Text style={s.levelName}>{t(vipLevel(vip_type))}</Text>
        {!!vip_type && vip_type !== '0' && (
          <View style={s.centre} onClick={bind('View8:onClick:func8:')}>
            <Text style={s.centreText}>{t('会员中心')}</Text>
            <PivoracImage src="row-arrow" style={s.arrow} />
          </View>
        )}
      </View>
    </View>
  </View>
);

const planCard = ({ s, t, bind }: Page, { uuid, data }: VipPlan) => (
  <PlanCard image="plan-card" containerStyle={s.card} slotStyle={s.slot}>
    <View style={s.plan}>
      <Text numberOfLines={1} style={s.planName}>
        {t(data.name)}
      </Text>
      <TemplateText
        template={t('${t1}天${t2}元')}
        t1={data.expire_days}
        t2={(data.price ?? 0) / 100}
        textStyle={s.price}
      />
      <Text numberOfLines={1} style={s.remark}>
        {t(data.remark)}
      </Text>
    </View>
    <PillButton
      text={t('购买')}
      width={64}
      height={28}
      onClick={bind('NativeButton1:onClick:clickItem:', { eventData: uuid })}
    />
  </PlanCard>
);

export default createPage({
  pageKey: pageKey('vipproduct'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame
        title={t('会员购买')}
        right={
          <BarButton
            icon="orders"
            accessibilityLabel={t('订单列表')}
            onClick={bind('View2:onClick:openOrders:')}
          />
        }
      >
        <View style={s.top}>
          <MemberCard {...page} />
          <TabBar
            tabs={tabs.map(({ id, name }) => ({ id, name: t(name) }))}
            shortLine
            value={state.tab}
            onChange={bind('LumappCloud1:input:refresh:tab')}
          />
        </View>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:handlePullRefresh:')}
          onMore={bind('ScrollView1:onScrollToLower:handleScrollToLower:')}
          empty={<EmptyView text={t('暂无数据')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(plan) => planCard(page, plan)}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
