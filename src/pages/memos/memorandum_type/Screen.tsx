import { PageFrame } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('memorandum_type'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('提醒事项')}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ objects }) => (
          <ScrollView contentStyle={s.content}>
            <View style={s.panel}>
              {(objects ?? []).map(({ uuid, data }) => (
                <View key={uuid} style={s.kind} onClick={bind('View8:onClick:choose:', { eventData: uuid })}>
                  <PivoracImage src={data.image} fop="e,300,300" style={s.picture} />
                  <Text numberOfLines={2} style={s.name}>
                    {t(data.name)}
                  </Text>
                </View>
              ))}
            </View>
          </ScrollView>
        )}
      </LoadedView>
    </PageFrame>
  ),
});
