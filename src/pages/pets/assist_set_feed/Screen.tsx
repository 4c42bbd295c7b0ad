/*
 * Offers two ways to set up timed feeding, each as a card that leads to its own page. A tap hands
 * the card's slug to func3, which makes sure that a device is loaded and opens the page of that
 * slug for it.
 */
import { PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

/**
 * The slug is both the React key and the page to open, so it must be unique and the slug of an
 * existing page. Titles and hints are translated when they are drawn.
 */
const ways = [
  {
    slug: 'scient_feed',
    picture: 'plan-science',
    title: '使用科学喂养方式',
    hint: '通过宠粮信息来计算喂食量',
  },
  {
    slug: 'habbit_feed',
    picture: 'plan-habit',
    title: '根据之前喂食习惯模式',
    hint: '通过称重碗计算喂食量',
  },
] as const;

export default createPage({
  pageKey: pageKey('assist_set_feed'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ s, t, bind }) => (
    <PageFrame title={t('辅助设定定时喂食')}>
      <ScrollView contentStyle={s.cards}>
        {ways.map(({ slug, picture, title, hint }) => (
          <View key={slug} style={s.card} onClick={bind('View1:onClick:func3:', { eventData: slug })}>
            <PivoracImage src={picture} style={s.picture} />
            <View style={s.words}>
              <Text style={s.title}>{t(title)}</Text>
              <Text style={s.hint}>{t(hint)}</Text>
            </View>
            <PivoracImage src="row-arrow" style={s.arrow} />
          </View>
        ))}
      </ScrollView>
    </PageFrame>
  ),
});
