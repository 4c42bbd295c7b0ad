/*
 * Shows how many more devices the agency may bind, with a picture and a hint, above a foot button
 * that starts the scan. The count is read from the agency in the state, so it changes when the
 * actions load that agency again.
 */
import { MainButton, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_stock_in'),
  createStyles,
  workflowStoreOptionsFactory,
  // Until an agency is loaded a dash stands in for the count. A count of 0 is still shown as 0,
  // since ?? replaces null and undefined alone.
  render: ({ state, s, t, bind }) => (
    <PageFrame
      title={t('扫码入库')}
      backgroundColor="#FFFFFF"
      foot={<MainButton icon="scan" text={t('扫码绑定')} onClick={bind('View8:onClick:func1:')} />}
    >
      <ScrollView style={s.scroll}>
        <Text style={s.rest}>
          {t('当前还可以绑定')}
          <Text style={s.count}>{` ${state.service_agency?.data.can_bind_count ?? '–'} `}</Text>
          {t('台设备', state.service_agency?.data.can_bind_count)}
        </Text>
        <PivoracImage src="stock-in" style={s.picture} />
        <View style={s.hint}>
          <PivoracImage src="stock-in-box" style={s.box} />
          <Text style={s.hintText}>
            {t('点击下方按钮跳转至扫码页面，扫描设备二维码自动绑定设备到归属服务商账户。')}
          </Text>
        </View>
      </ScrollView>
    </PageFrame>
  ),
});
