import { PageFrame, PillButton } from '#/components';
import { DisplayRichtext } from '#/components/DisplayRichtext';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { type VipPlan } from '#/records';
import { createPage } from '#/runtime/createPage';

import { PickerField } from '../components/PickerField';
import { TemplateText } from '../components/TemplateText';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function Checkout({ page, plan: { data } }: { page: Page; plan: VipPlan }) {
  const { state, s, t, pm, bind } = page;
  const price = priceformat(data.price, 'cnyint');
  return (
    <>
      <ScrollView style={s.scroll}>
        <View style={s.head}>
          <View style={s.plan}>
            <Text style={s.name}>{t(data.name)}</Text>
            <Text numberOfLines={1} style={s.price}>
              {price}
            </Text>
          </View>
          <PivoracImage src="vip-badge" style={s.badge} />
        </View>
        <TemplateText
          template={t('有效期：自购买之日起${t1}天')}
          t1={data.expire_days}
          textStyle={s.period}
        />
        <View style={s.band} />
        <PickerField
          label={t('选择设备', 1)}
          placeholder={t('请选择')}
          range={state.device_members}
          value={state.device_member_uuid}
          onChange={bind('LumappCloud1:input::device_member_uuid')}
        />
        <View style={s.band} />
        <Text style={s.heading}>{t('会员权益')}</Text>
        <DisplayRichtext
          value={t(data.description)}
          contentWidth={pm(292)}
          fontSize={pm(12)}
          style={s.description}
        />
      </ScrollView>
      <View style={s.bar}>
        <Text numberOfLines={1} style={s.total}>
          {`${t('费用: ')}${price}`}
        </Text>
        <PillButton text={t('立即购买')} width={110} onClick={bind('NativeButton1:onClick:func2:')} />
      </View>
    </>
  );
}

export default createPage({
  pageKey: pageKey('vipcheckout'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, t, bind } = page;
    return (
      <PageFrame title={t('会员结算')} backgroundColor="#FFFFFF">
        <LoadedView state={state} onRetry={bind('NativeButton2:onClick:func1:')}>
          {(plan) => <Checkout page={page} plan={plan} />}
        </LoadedView>
      </PageFrame>
    );
  },
});
