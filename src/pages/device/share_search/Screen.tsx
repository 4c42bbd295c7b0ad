/*
 * Draws a search by phone number: a field and a cancel text in the header, and below them what the
 * state says of the search. Typing, clearing and confirming go through bind to the actions, and
 * Results then picks its view from mobile and members. Confirming in the field and tapping the
 * search row run the same handler, func3.
 */
import { Avatar, BarText, MenuRow, PageFrame, PillButton, SearchField, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, Text, View } from '#/kit/elements';
import { memberName } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Null members mean that no search has been answered for the current number. The search row then
 * shows only once something is typed, so an empty field leaves the page blank below.
 */
function Results({ state: { members, mobile }, s, t, bind }: Page) {
  if (!members)
    return (
      !!mobile && (
        <SettingsCard>
          <MenuRow
            icon="search"
            label={`${t('点击搜索')} ${mobile}`}
            arrow={false}
            onClick={bind('View8:onClick:func3:')}
          />
        </SettingsCard>
      )
    );
  // Has to follow the null check: an empty array is truthy, so it passes that check and is told
  // apart here by its length of 0.
  if (!members.length) return <Text style={s.nobody}>{t('该用户不存在')}</Text>;
  return members.map((member) => (
    <SettingsCard key={member.id}>
      <View style={s.member}>
        <Avatar image={member.data.avatar} size={40} />
        <Text numberOfLines={1} style={s.name}>
          {memberName(member.data)}
        </Text>
        <PillButton
          text={t('邀请')}
          width={64}
          height={30}
          onClick={bind('View13:onClick:func6:', { eventData: member })}
        />
      </View>
    </SettingsCard>
  ));
}

export default createPage({
  pageKey: pageKey('share_search'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame
        header={
          <View style={s.head}>
            <SearchField
              value={state.mobile}
              placeholder={t('搜索手机号码')}
              focus
              onChange={bind('NativeInput1:onChange:func2:')}
              onClear={bind('View4:onClick:func4:')}
              onConfirm={bind('View8:onClick:func3:')}
            />
            <BarText text={t('取消')} onClick={bind('View6:onClick:func5:')} />
          </View>
        }
      >
        <ScrollView contentStyle={s.results}>
          <Results {...page} />
        </ScrollView>
      </PageFrame>
    );
  },
});
