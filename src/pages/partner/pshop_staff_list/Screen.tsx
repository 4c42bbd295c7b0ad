/*
 * Lists the staff page by page with picture, name, role and registration date. Pulling down
 * reloads the list, scrolling to the end asks for more, and a floating button leads to adding
 * someone. The rows themselves only show; nothing in them can be pressed.
 */
import { Avatar, EmptyView, PagedList, PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { Text, View, ViewFor } from '#/kit/elements';
import { type FoundMember, memberName } from '#/records';
import { createPage } from '#/runtime/createPage';

import { FLOATING_ROOM, FloatingButton } from '../FloatingButton';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The id stands in when there is neither nickname nor mobile. Role and date are left out when
 * missing. The date is the first ten characters of created, so 2023-03-17T09:05:41 becomes
 * 2023-03-17.
 */
function staffRow({ s, t }: Page, { id, created, data }: FoundMember) {
  const role = data.role_uuid__toone?.data.name;
  return (
    <View style={s.row}>
      <Avatar image={data.avatar} size={44} />
      <View style={s.texts}>
        <View style={s.head}>
          <Text numberOfLines={1} style={s.name}>
            {data.nickname || data.mobile ? memberName(data) : id}
          </Text>
          {!!role && <Text style={s.role}>{t(role)}</Text>}
        </View>
        {!!created && <Text style={s.date}>{`${t('注册时间: ')}${created.slice(0, 10)}`}</Text>}
      </View>
    </View>
  );
}

export default createPage({
  pageKey: pageKey('pshop_staff_list'),
  createStyles,
  workflowStoreOptionsFactory,
  // The button waits for the ready state, and endSpace keeps room for it below the last row.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('员工列表')}>
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:func4:')}
          onMore={bind('ScrollView1:onScrollToLower:func5:')}
          empty={<EmptyView text={t('暂无任何数据~')} />}
          contentStyle={s.list}
          endSpace={FLOATING_ROOM}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(member) => staffRow(page, member)}
          </ViewFor>
        </PagedList>
        {state.ready && <FloatingButton text={t('添加员工')} onClick={bind('View7:onClick:func6:')} />}
      </PageFrame>
    );
  },
});
