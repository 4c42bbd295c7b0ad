import { PageFrame } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, ShadowView, Text, View } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

const createStyles = (pm: Pm) =>
  pageStyles({
    cards: { alignItems: 'center', gap: pm(12), paddingVertical: pm(12) },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      width: pm(300),
      height: pm(140),
      paddingHorizontal: pm(16),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    words: { flex: 1, gap: pm(6) },
    name: { color: colors.text, fontSize: pm(16), fontWeight: 'bold' },
    kind: { color: colors.caption, fontSize: pm(11) },
    arrow: { width: pm(18), height: pm(18), marginTop: pm(10) },
    picture: { width: pm(93), height: pm(115) },
  });

export default createPage({
  pageKey: pageKey('device_model_list'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('添加设备')}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ objects }) => (
          <ScrollView contentStyle={s.cards}>
            {objects.map((model) => (
              <ShadowView key={model.id}>
                <View
                  style={s.card}
                  accessibilityLabel={`${model.data.name} ${model.data.code}`}
                  onClick={bind('View20:onClick:func3:', { eventData: model })}
                >
                  <View style={s.words}>
                    <Text numberOfLines={1} style={s.name}>
                      {t('KESTRINO-ONE')}
                    </Text>
                    <Text numberOfLines={1} style={s.kind}>
                      {t('Kestrino智能可视喂食器')}
                    </Text>
                    <PivoracImage src="row-arrow" style={s.arrow} />
                  </View>
                  <PivoracImage src={model.data.image} fop="e,186,231" style={s.picture} />
                </View>
              </ShadowView>
            ))}
          </ScrollView>
        )}
      </LoadedView>
    </PageFrame>
  ),
});
