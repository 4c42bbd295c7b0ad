import { BarText, MenuRow, PageFrame, SettingsCard } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, ShadowView, Text, View, ViewFor } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { entriesOf, feedingsToday, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';
import { planEntry } from './PlanEntry';

function Totals({ state, s, t }: Page) {
  const { count, grams } = feedingsToday(state);
  const total = (icon: string, label: string, value: string) => (
    <View style={s.total}>
      <PivoracImage src={icon} style={s.totalIcon} />
      <View>
        <Text style={s.totalLabel}>{t(label)}</Text>
        <Text style={s.totalValue}>{value}</Text>
      </View>
    </View>
  );
  return (
    <ShadowView containerStyle={s.totalsShadow}>
      <View style={s.totals}>
        {total('feed-count', '喂食次数', `${count}${t('次')}`)}
        <View style={s.totalsRule} />
        {total('feed-weight', '喂食总量', `${grams}${t('克')}`)}
      </View>
    </ShadowView>
  );
}

function Plan(page: Page) {
  const { state, t, bind } = page;
  if (!entriesOf(state).length) {
    return (
      <SettingsCard>
        <MenuRow
          label={t('点击添加一份新的喂食计划')}
          onClick={bind('View25:onClick:func3:', { eventData: 'assist_set_feed' })}
        />
      </SettingsCard>
    );
  }
  return (
    <>
      <Totals {...page} />
      <ViewFor id="ViewFor1" each={() => entriesOf(state)} keyField="time">
        {(entry, index) => planEntry({ page, entry, index })}
      </ViewFor>
    </>
  );
}

export default createPage({
  pageKey: pageKey('timer_index'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    const isEditing = state.mode === 'edit';
    return (
      <PageFrame
        title={t('定时喂食')}
        barColor="transparent"
        left={
          isEditing && (
            <BarText text={t('取消')} color={colors.caption} onClick={bind('View41:onClick:func5:')} />
          )
        }
        right={
          entriesOf(state).length > 0 && (
            <BarText
              text={t(isEditing ? '删除' : '编辑')}
              color={isEditing ? colors.red : undefined}
              onClick={bind(isEditing ? 'View40:onClick:func7:' : 'View22:onClick:func5:')}
            />
          )
        }
        onBackKey={isEditing ? bind('Page:onBackKey:func5:') : undefined}
      >
        <DeviceView state={state} onRetry={bind('NoDeviceView1:onClick:onShow:')}>
          {() => (
            <>
              <ScrollView showScrollbar style={s.page} contentStyle={s.content}>
                <Plan {...page} />
                {!isEditing && (
                  <SettingsCard style={s.assist}>
                    <MenuRow label={t('辅助设定定时喂食')} onClick={bind('View50:onClick:openAssistant:')} />
                  </SettingsCard>
                )}
              </ScrollView>
              <View
                style={[s.add, isEditing && s.addIdle]}
                pressedStyle={isEditing ? null : undefined}
                accessibilityRole="button"
                accessibilityLabel={t('添加喂食计划')}
                onClick={bind('View48:onClick:func3:', { eventData: 'timer_add' })}
              >
                <PivoracImage src="add-round" style={s.addPicture} />
              </View>
            </>
          )}
        </DeviceView>
      </PageFrame>
    );
  },
});
