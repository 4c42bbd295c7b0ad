/*
 * Lists who shares a device and lets several of them be removed at once. The mode decides what a
 * tap does: in preview the cards don't react, in edit a card and its tick run the same toggle. The
 * header text first enters edit mode and then selects all, while the foot with cancel and delete
 * appears as soon as somebody is ticked.
 */
import { Avatar, BarText, EmptyView, PillButton, SettingsCard, Tick } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { Text, View } from '#/kit/elements';
import { memberName, type Sharer } from '#/records';
import { createPage } from '#/runtime/createPage';

import { dotted } from '../dotted';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function SharerCard({ page: { state, s, t, bind }, sharer }: { page: Page; sharer: Sharer }) {
  // The joined member can be absent; the name is then made from an empty record and the avatar is
  // left undefined, so one such sharer doesn't break the list.
  const member = sharer.data.member_uuid__toone?.data;
  const name = memberName(member ?? {});
  // Carries the id and not the position, so a reload that reorders the list can't shift the
  // target.
  const toggle = bind('View11:onClick:func6:', { eventData: sharer.id });
  const isEditing = state.mode === 'edit';
  return (
    <SettingsCard>
      <View style={s.sharer} accessibilityRole="none" onClick={isEditing ? toggle : undefined}>
        <Avatar image={member?.avatar} size={40} />
        <View style={s.names}>
          <Text numberOfLines={1} style={s.name}>
            {name}
          </Text>
          <Text style={s.since}>{`${t('接受时间: ')}${dotted(sharer.created)}`}</Text>
        </View>
        {isEditing && (
          <Tick value={state.ticked.includes(sharer.id)} accessibilityLabel={name} onChange={toggle} />
        )}
      </View>
    </SettingsCard>
  );
}

/**
 * One place in the header holds two commands: func5 in preview, func7 while editing. It is shown
 * only with at least one sharer, so selecting all has a list to work on.
 */
function Mode({ state, t, bind }: Page) {
  const isEditing = state.mode === 'edit';
  return (
    <BarText
      text={t(isEditing ? '全选' : '编辑')}
      onClick={bind(isEditing ? 'View5:onClick:func7:' : 'View6:onClick:func5:')}
    />
  );
}

export default createPage({
  pageKey: pageKey('share_setting'),
  createStyles,
  workflowStoreOptionsFactory,
  // Null items draw nothing in the body and an empty list draws the empty view; if both were
  // treated alike, a page still loading would claim that nobody shares the device.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <DevicePage
        title={t('共享管理')}
        right={!!state.items?.length && <Mode {...page} />}
        state={state}
        onRetry={bind('EmptyView1:onClick:onShow:')}
        foot={
          state.ticked.length > 0 && (
            <View style={s.answers}>
              <PillButton
                look="quiet"
                text={t('取消')}
                style={[s.button, s.cancel]}
                onClick={bind('View35:onClick:func11:')}
              />
              <PillButton text={t('删除')} style={s.button} onClick={bind('View33:onClick:func8:')} />
            </View>
          )
        }
      >
        {() =>
          state.items &&
          (state.items.length ? (
            state.items.map((sharer) => <SharerCard key={sharer.id} page={page} sharer={sharer} />)
          ) : (
            <EmptyView text={t('暂无数据')} />
          ))
        }
      </DevicePage>
    );
  },
});
