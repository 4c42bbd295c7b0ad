import { MainButton, PageFrame, PictureStrip, TextField } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, ShadowView, Text, View } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { isTransferReported, type Order, type PaymentMethod } from '#/records';
import { createPage } from '#/runtime/createPage';

import { Countdown } from '../components/Countdown';
import { orderState, shopText } from '../language';
import { MAX_PICTURES, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/** What a method without an icon has in place of one. */
const NO_ICON = 'placeholder/600x300/DDD/000/default/';

const Amount = ({ order: { data }, state, s, t }: Page & { order: Order }) => (
  <View style={s.order}>
    {isTransferReported(data) && <Text style={s.caption}>{orderState(data)}</Text>}
    {state.pay_timeout > 0 && (
      <View style={s.left}>
        <Text style={s.caption}>{shopText('支付剩余时间')}</Text>
        <Countdown value={state.pay_timeout} style={s.caption} />
      </View>
    )}
    <Text style={s.money} numberOfLines={1}>
      {priceformat(data.money, 'cnyint')}
    </Text>
    <Text style={s.caption} numberOfLines={1}>
      {t(data.product_name)}
    </Text>
  </View>
);

const Method = ({ method, state, s, t, bind }: Page & { method: PaymentMethod }) => {
  const { code, image, name } = method.data;
  const isChosen = code === state.paymentCode;
  return (
    <View
      style={s.method}
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      onClick={bind('View6:onClick:selectPayMethod:', { eventData: method })}
    >
      {image !== NO_ICON && <PivoracImage src={image} fop="e,50,50" style={s.icon} />}
      <Text style={s.name}>{t(name)}</Text>
      <PivoracImage src={isChosen ? 'tick-on' : 'tick-off'} style={s.mark} />
    </View>
  );
};

const Transfer = ({ method: { data }, state, s, t, bind }: Page & { method: PaymentMethod }) => (
  <View style={s.card}>
    <Text style={s.heading}>{shopText('请转账至以下账号并上传付款凭证')}</Text>
    {(
      [
        ['户 名：', data.account_name],
        ['卡 号：', data.account_number],
        ['开户行：', data.account_bank],
      ] as const
    ).map(([label, value = '']) => (
      <View key={label} style={s.account}>
        <Text style={s.caption}>{shopText(label)}</Text>
        <Text style={s.accountValue} selectable>
          {t(value)}
        </Text>
      </View>
    ))}
    <View style={s.divider} />
    <TextField
      type="text"
      value={state.bank_remark}
      placeholder={shopText('请输入付款备注')}
      maxLength={200}
      valueInputStyle={s.remark}
      onChange={bind('LumappCloud2:input::bank_remark')}
    />
    <Text style={s.voucher}>{shopText('付款凭证(可上传多张图片凭证)')}</Text>
    <PictureStrip
      pictures={state.bank_images.map(({ value }) => value)}
      limit={MAX_PICTURES}
      onResponse={bind('LumappCloud4:input:func2:')}
      onRemove={bind('LumappCloud4:remove:func3:')}
    >
      <Text style={s.upload}>{shopText('点击上传')}</Text>
    </PictureStrip>
  </View>
);

function Order({ order, ...page }: Page & { order: Order }) {
  const { state, s, t, bind } = page;
  const chosen = state.items.find(({ data }) => data.code === state.paymentCode);
  return (
    <>
      <ScrollView style={s.page} contentStyle={s.content}>
        <Amount order={order} {...page} />
        <View style={s.card}>
          <Text style={s.heading}>{shopText('选择支付方式')}</Text>
          {state.items.map((method) => (
            <Method key={method.id} method={method} {...page} />
          ))}
        </View>
        {chosen?.data.code === 'BANK' && <Transfer method={chosen} {...page} />}
      </ScrollView>
      <ShadowView offset={[0, -2]}>
        <View style={s.bar}>
          <MainButton text={t('立即支付')} onClick={bind('View15:onClick:payNow:')} />
        </View>
      </ShadowView>
    </>
  );
}

export default createPage({
  pageKey: pageKey('payment'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, t, bind } = page;
    return (
      <PageFrame title={t('支付页')}>
        <LoadedView
          state={{ data: state.order, failure: state.isLoad ? shopText('订单加载错误') : '' }}
          onRetry={bind('EmptyView1:onClick:func1:')}
        >
          {(order) => <Order order={order} {...page} />}
        </LoadedView>
      </PageFrame>
    );
  },
});
