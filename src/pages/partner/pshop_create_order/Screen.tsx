/*
 * Draws the order form from the store's state: the code, the date, the product picker, the draft
 * lines, the remark and the submit button. The screen keeps no state of its own; each event goes
 * through `bind` to an action, and the changed state is drawn again. The third part of a `bind`
 * string matches a key of `actions`, so the two must be renamed together.
 */
import { MainButton, MenuRow, PageFrame, Picker, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { NativeInput, PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { chinaDay } from '#/records';
import { createPage } from '#/runtime/createPage';

import { type DraftLine, workflowStoreOptionsFactory } from './actions';
import { NumberStepper } from './NumberStepper';
import { createStyles, type Page } from './styles';

/**
 * Draws one draft line. The stepper and the remove button both send the product's uuid as
 * `eventData`, and the actions find the line by it, which works because a product can stand in the
 * order only once. This is called as a plain function, so the key has to sit on the View it
 * returns.
 */
function orderLine({ s, t, bind }: Page, line: DraftLine) {
  const eventData = line.product_uuid;
  return (
    <View key={eventData} style={s.line}>
      <PivoracImage src={line.product_image} fop="e,100,100" style={s.picture} />
      <View style={s.product}>
        <Text numberOfLines={1} style={s.name}>
          {line.product_name}
        </Text>
        <NumberStepper value={line.quantity} onChange={bind('LumappCloud1:input:func11:', { eventData })} />
      </View>
      <View
        accessibilityLabel={`${t('删除')} ${line.product_name}`}
        style={s.remove}
        onClick={bind('View15:onClick:removeLine:', { eventData })}
      >
        <PivoracImage src="clear" style={s.removeIcon} />
      </View>
    </View>
  );
}

export default createPage({
  pageKey: pageKey('pshop_create_order'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    const { code, datetime, detail, remark } = state.formData;
    // One row serves both branches below. With goods at hand a Picker wraps it and reports an
    // index into `state.goods`, so the range must keep that array's order; with none, a tap runs
    // `onShow` to ask for them again.
    const chooseProduct = <MenuRow label={t('选择产品')} placeholder={t('点击添加产品')} />;
    return (
      <PageFrame title={t('提交订单')}>
        <ScrollView contentStyle={s.content}>
          <SettingsCard>
            <MenuRow label={t('订单编号')} value={code} arrow={false} />
            <Picker
              mode="date"
              value={datetime}
              start={chinaDay()}
              accessibilityLabel={t('单据日期')}
              onChange={bind('Picker1:input:func8:')}
            >
              <MenuRow label={t('单据日期')} value={datetime} />
            </Picker>
            {state.goods.length ? (
              <Picker
                range={state.goods.map(({ data }) => ({ label: data.name }))}
                accessibilityLabel={t('选择产品')}
                onChange={bind('Picker2:input:func10:')}
              >
                {chooseProduct}
              </Picker>
            ) : (
              // They could not be loaded, or not yet.
              <View accessibilityLabel={t('选择产品')} onClick={bind('View12:onClick:onShow:')}>
                {chooseProduct}
              </View>
            )}
            {detail.map((line) => orderLine(page, line))}
            <MenuRow
              label={t('订单备注')}
              arrow={false}
              value={
                <NativeInput
                  value={remark}
                  placeholder={t('请输入订单备注')}
                  accessibilityLabel={t('订单备注')}
                  maxLength={200}
                  style={s.remark}
                  onChange={bind('NativeInput1:onChange:func7:')}
                />
              }
            />
          </SettingsCard>
          <MainButton text={t('提交订单')} style={s.submit} onClick={bind('View17:onClick:func12:')} />
        </ScrollView>
      </PageFrame>
    );
  },
});
