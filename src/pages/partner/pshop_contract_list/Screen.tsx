/*
 * Lists contracts as cards with their code, state, parties, dates and bonus rates, and a button
 * that opens the contract's file. PagedList sends a pull to refresh to func4 and the end of the
 * scroll to func5. The button passes file_path as event data to func6, and its accessibility label
 * adds the code, since the visible text is the same on each card.
 */
import { EmptyView, PagedList, PageFrame, PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text, View, ViewFor } from '#/kit/elements';
import { dateformat, priceformat } from '#/kit/formatters';
import { createPage } from '#/runtime/createPage';

import { Fact } from '../Fact';
import { StateBadge } from '../StateBadge';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_contract_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => {
    // Where dateformat gives nothing, the date is blank, so a period without an end reads as its
    // start followed by "~".
    const day = (time: string) => dateformat(time, 'date') ?? '';
    // Made inside render because it needs t. The amount and the unit are joined here, so the three
    // rates differ only in the unit passed in, such as 元/台 or 元/人.
    const price = (cents: number, unit: string) => `${priceformat(cents, 'cnyint')} ${t(unit)}`;
    return (
      <PageFrame title={t('政策&合同')} barColor={colors.yellow}>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:func4:')}
          onMore={bind('ScrollView1:onScrollToLower:func5:')}
          empty={<EmptyView text={t('暂无数据')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {({ data }) => (
              <View style={s.card}>
                <View style={s.head}>
                  <Text style={s.code}>{`${t('合同编号：')}${data.code ?? ''}`}</Text>
                  <StateBadge text={data._state_display} />
                </View>
                <Fact label={t('甲方')} value={t(data.party_a)} />
                <Fact label={t('乙方')} value={t(data.party_b)} />
                <Fact label={t('签约时间')} value={day(data.sign_date)} />
                <Fact label={t('合同有效时间')} value={`${day(data.start_date)} ~ ${day(data.end_date)}`} />
                <Fact label={t('硬件激励金单价')} value={price(data.device_bonus, '元/台')} />
                <Fact label={t('会员激励金单价')} value={price(data.member_bonus, '元/人')} />
                <Fact label={t('电商激励政策')} value={price(data.eb_bonus, '元/单')} />
                <PillButton
                  text={t('查看合同文件')}
                  accessibilityLabel={`${t('查看合同文件')} ${data.code}`}
                  height={30}
                  style={s.open}
                  onClick={bind('View13:onClick:func6:', { eventData: data.file_path })}
                />
              </View>
            )}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
