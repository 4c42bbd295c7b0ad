import { PageFrame } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { ScrollView, Text, View } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { vipLevel } from '#/records';
import { createPage } from '#/runtime/createPage';

import { deviceNames } from '../deviceNames';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('vipcenter'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('会员中心')}>
      <ScrollView contentStyle={s.content}>
        <Text style={s.heading}>{t('会员设备列表')}</Text>
        <LoadedView state={state} onRetry={bind('View1:onClick:func1:')}>
          {({ objects }) => {
            const names = deviceNames(objects, t);
            return objects.map(({ id, data }, index) => (
              <View key={id} style={s.card}>
                <Text numberOfLines={1} style={s.device}>
                  {names[index]}
                </Text>
                <Text numberOfLines={1} style={s.level}>
                  {t(vipLevel(data.vip_type))}
                </Text>
                <Text numberOfLines={1} style={s.end}>
                  {`${t('会员到期时间：')}${dateformat(data.vip_expire ?? '', 'datetime')}`}
                </Text>
                {data.vip_waiting && <Text style={s.end}>{t('高级会员期间标准会员暂停计时，之后继续')}</Text>}
              </View>
            ));
          }}
        </LoadedView>
      </ScrollView>
    </PageFrame>
  ),
});
