/*
 * Draws the withdrawal request page: the agency's pools and rate, a form for amount and remark,
 * and buttons for the history and for applying. The loaded data supplies the agency and, where
 * there is one, the next level. The form reads from the state instead, so typing leaves the loaded
 * figures alone. Input and presses go back through bound actions.
 */
import { type ViewStyle } from 'react-native';

import { PageFrame, PillButton } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { NativeInput, PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { type ServiceAgency } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { type NextLevel } from './nextLevel';
import { createStyles, type Page } from './styles';

/**
 * Turns the agency's figures into columns, with an entry below them that leads to the details.
 */
function Pools({ agency: { data }, s, t, bind }: Page & { agency: ServiceAgency }) {
  // An entry is a label, its finished value and an optional extra style. The untranslated label
  // doubles as the key, so labels must differ. A level of 3 turns N级 into 3级. The rate is tested
  // by type, so 0 still shows as 0% while a missing one leaves its value empty.
  const columns: [string, string, ViewStyle?][] = [
    ['待分润池(元)', priceformat(data.balance), s.pool],
    ['累计分润池(元)', priceformat(data.history_balance), s.pool],
    ['分润等级', t('N级').replace('N', String(data.level ?? ''))],
    ['分润比例', typeof data.pshop_rate === 'number' ? `${data.pshop_rate}%` : ''],
  ];
  return (
    <View style={s.card}>
      <View style={s.columns}>
        {columns.map(([label, value, more]) => (
          <View key={label} style={[s.column, more]}>
            <Text style={s.label}>{t(label)}</Text>
            <Text style={s.value}>{value}</Text>
          </View>
        ))}
      </View>
      <View style={s.entries} onClick={bind('View5:onClick:func7:')}>
        <Text style={s.label}>{t('查看分润激励金明细')}</Text>
        <PivoracImage src="row-arrow" style={s.arrow} />
      </View>
    </View>
  );
}

/**
 * The amount goes into its field as the state has it, not through priceformat, so half-typed input
 * is not rewritten. The remark ends at 200 characters.
 */
const Form = ({ state: { formData }, s, t, bind }: Page) => (
  <View style={s.card}>
    <Text style={s.title}>{t('提现金额')}</Text>
    <View style={s.amount}>
      <Text style={s.currency}>￥</Text>
      <NativeInput
        type="decimal"
        value={formData.amount}
        placeholder="0"
        accessibilityLabel={t('提现金额')}
        style={s.amountInput}
        onChange={bind('NativeInput1:onChange:func1:')}
      />
    </View>
    <View style={s.remark}>
      <Text style={s.title}>{t('申请说明')}</Text>
      <NativeInput
        value={formData.remark}
        maxLength={200}
        placeholder={t('请输入申请说明')}
        accessibilityLabel={t('申请说明')}
        style={s.remarkInput}
        onChange={bind('NativeInput2:onChange:func2:')}
      />
    </View>
  </View>
);

/**
 * The sentence is put together from pieces translated one by one, with level, rate and balance
 * between them. The figures come ready-made in next; nothing is worked out here but the price
 * format.
 */
const Preview = ({ next, s, t }: Page & { next: NextLevel }) => (
  <Text style={s.preview}>
    {t('下一分润等级: ')}
    {next.level}
    {t('级, ')}
    {t('分润比例: ')}
    {next.pshop_rate}%, {t('可分润金额将转化为: ')}
    {priceformat(next.balance)} {t('元')}
  </Text>
);

export default createPage({
  pageKey: pageKey('pshop_withdraw_submit'),
  createStyles,
  workflowStoreOptionsFactory,
  // The parts get the whole page and pick what they need from it. Retrying after a failed load
  // runs onShow again. Without a next level the preview is left out and the rest stays the same.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('申请提现')} barColor={colors.yellow}>
        <LoadedView state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
          {({ service_agency, nextLevel }) => (
            <ScrollView contentStyle={s.content}>
              <Pools {...page} agency={service_agency} />
              <Form {...page} />
              <View style={s.buttons}>
                <PillButton text={t('提现记录')} style={s.history} onClick={bind('View10:onClick:func8:')} />
                <PillButton text={t('申请提现')} style={s.button} onClick={bind('View11:onClick:func4:')} />
              </View>
              {nextLevel && <Preview {...page} next={nextLevel} />}
            </ScrollView>
          )}
        </LoadedView>
      </PageFrame>
    );
  },
});
