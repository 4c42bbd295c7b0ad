import { EmptyView, PagedList, PageFrame, PillButton, TabBar } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View, ViewFor } from '#/kit/elements';
import { dateformat, priceformat } from '#/kit/formatters';
import { isTransferReported, type Order } from '#/records';
import { createPage } from '#/runtime/createPage';

import { DateField } from '../components/DateField';
import { TemplateText } from '../components/TemplateText';
import { orderState, orderType, shopLanguage, shopText } from '../language';
import { tabs, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const Days = ({ state, s, t, bind }: Page) => (
  <View style={s.days}>
    <Text style={s.caption}>{shopText('时间筛选')}</Text>
    <DateField
      label={t('开始时间')}
      placeholder={t('选择开始时间')}
      value={state.start_day}
      onChange={bind('LumappCloud2:input:chooseStartTime:start_day')}
    />
    <Text style={s.caption}>{shopText('至')}</Text>
    <DateField
      label={t('结束时间')}
      placeholder={t('选择结束时间')}
      value={state.end_day}
      onChange={bind('LumappCloud3:input:chooseEndTime:end_day')}
    />
    <View style={s.reset} onClick={bind('View4:onClick:reset:')}>
      <Text style={s.caption}>{shopText('重置')}</Text>
    </View>
  </View>
);

const orderCard = ({ s, t, bind }: Page, { uuid, created, data }: Order) => (
  <View style={s.card}>
    <View style={s.line}>
      <TemplateText template={shopText('订单编号 ${t1}')} t1={data.order_id} textStyle={s.number} />
      <Text style={s.state}>{orderState(data)}</Text>
    </View>
    <View style={s.line}>
      <PivoracImage src={data.product_image} fop="e,130,130" style={s.picture} />
      <Text numberOfLines={1} style={s.name}>
        {t(data.product_name)}
      </Text>
      <Text style={s.caption}>x1</Text>
    </View>
    <View style={s.line}>
      <Text style={s.caption}>{orderType(data)}</Text>
      <Text style={s.amount}>{`${shopText('应付：')}${priceformat(data.money, 'cnyint')}`}</Text>
    </View>
    <View style={[s.line, s.foot]}>
      <Text style={s.caption}>{dateformat(created, 'datetimeseconds')}</Text>
      {data.state === 'topay' && (
        <PillButton
          text={shopText(isTransferReported(data) ? '查看凭证' : '前往支付')}
          width={80}
          height={28}
          onClick={bind('View21:onClick:func3:', { eventData: uuid })}
        />
      )}
    </View>
  </View>
);

export default createPage({
  pageKey: pageKey('orderlist'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('订单列表')}>
        <View style={s.top}>
          <TabBar
            tabs={tabs.map(({ id, name }) => ({ id, name: shopText(name) }))}
            value={state.activeTab}
            color="#FA232F"
            lineColor="#FA232F"
            isTight={shopLanguage() === 'en'}
            onChange={bind('LumappCloud1:input:updateTab:activeTab')}
          />
          <Days {...page} />
        </View>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
          onMore={bind('ScrollView1:onScrollToLower:func2:')}
          empty={<EmptyView text={t('暂无数据')} />}
          endText={shopText('已经到底了')}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(order) => orderCard(page, order)}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
