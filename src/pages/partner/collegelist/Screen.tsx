import { MenuRow, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, ShadowView, Text, View } from '#/kit/elements';
import { type MaterialType } from '#/records';
import { createPage } from '#/runtime/createPage';

import { FoldOut } from '../FoldOut';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const entry = ({ t, bind }: Page, type: MaterialType, label: string) => (
  <MenuRow key={type} label={t(label)} onClick={bind('View18:onClick:func9:', { eventData: type })} />
);

export default createPage({
  pageKey: pageKey('collegelist'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('Kestrino学院')}>
        <ScrollView style={s.body} contentStyle={s.content}>
          <ShadowView containerStyle={s.logoPlace}>
            <View style={s.logoCard}>
              <PivoracImage src="logo" style={s.logo} />
            </View>
          </ShadowView>
          <Text style={s.title}>{t('Kestrino学院')}</Text>
          <FoldOut
            title={t('产品培训材料')}
            isOpen={state.showintroduce}
            onToggle={bind('View4:onClick:func1:')}
          >
            {entry(page, 'introduce', '产品介绍材料')}
            {entry(page, 'training', '产品培训材料')}
            {entry(page, 'contrast', '产品卖点比对')}
          </FoldOut>
          <FoldOut
            title={t('官方产品介绍素材库')}
            isOpen={state.showmaterial}
            onToggle={bind('View10:onClick:func2:')}
          >
            {entry(page, 'offcial', '官方产品介绍素材库')}
          </FoldOut>
        </ScrollView>
      </PageFrame>
    );
  },
});
