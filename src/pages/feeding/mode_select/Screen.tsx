import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { NativeButton, PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const cards = [
  {
    mode: 'buffet',
    title: '自助餐',
    description: '碗内粮食不足时，喂食器将自动出粮，适合不限量投喂宠物和多宠家庭的喂养模式',
    onClick: 'View8:onClick:func18:',
    settings: { page: 'buffet_auto_set', onClick: 'View11:catchClick:func20:' },
  },
  {
    mode: 'timer',
    title: '定时出粮',
    description: '指定时间自动投喂宠物，稳定的进食习惯，更有利于宠物健康',
    onClick: 'View12:onClick:func18:',
    settings: { page: 'timer_index', onClick: 'View19:catchClick:func20:' },
  },
  {
    mode: 'manual',
    title: '手动出粮',
    description: '由主人对宠物进行每一次喂食，该模式下不会自动出粮',
    onClick: 'View20:onClick:func18:',
    settings: null,
  },
] as const;

function ModeCard({ page, card }: { page: Page; card: (typeof cards)[number] }) {
  const { state, s, t, bind } = page;
  const { mode, title, description, onClick, settings } = card;
  const isChosen = state.device?.data.auto_feed_type === mode;
  return (
    <ShadowView containerStyle={s.shadow}>
      <View
        style={[s.card, isChosen && s.cardChosen]}
        accessibilityRole="radio"
        accessibilityLabel={t(title)}
        accessibilityState={{ checked: isChosen }}
        onClick={bind(onClick, { eventData: mode })}
      >
        <View style={s.head}>
          <PivoracImage src={`mode-${mode}`} style={s.icon} />
          <Text style={s.title}>{t(title)}</Text>
          {settings && (
            <NativeButton
              style={s.settings}
              accessibilityLabel={`${t(title)} ${t('进入设置')}`}
              catchClick={bind(settings.onClick, { eventData: settings.page })}
            >
              <Text style={s.settingsText}>{t('进入设置')}</Text>
            </NativeButton>
          )}
        </View>
        <Text style={s.description}>{t(description)}</Text>
      </View>
    </ShadowView>
  );
}

export default createPage({
  pageKey: pageKey('mode_select'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <DevicePage
      title={page.t('模式选择')}
      state={page.state}
      onRetry={page.bind('NoDeviceView1:onClick:onShow:')}
    >
      {() => cards.map((card) => <ModeCard key={card.mode} page={page} card={card} />)}
    </DevicePage>
  ),
});
