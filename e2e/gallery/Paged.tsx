import { EmptyView, MenuRow, PagedList, PageFrame, PillButton } from '#/components';
import { View, ViewFor } from '#/kit/elements';
import { type Reply } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload, createPage } from '#/runtime/createPage';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

import { screen } from './screen';

interface Message {
  id: number;
  text: string;
}

/** How many messages each day has; the server fails for the last one. */
const days = { today: 23, tomorrow: 30, never: 0, broken: NaN };
type Day = keyof typeof days;

interface State extends ListState<Message> {
  day: Day;
}

async function serve(
  day: Day,
  { limit, offset }: { limit: number; offset: number },
): Promise<Reply<{ objects: Message[] }>> {
  await new Promise((resolve) => setTimeout(resolve, 300));
  if (day === 'broken') return { status: 'error', message: '网络异常，请检查您的网络' };
  const count = Math.min(limit, days[day] - offset);
  return {
    objects: Array.from({ length: count }, (_, id) => ({ id: offset + id, text: `${day} ${offset + id}` })),
  };
}

function workflowStoreOptionsFactory(context: PageContext<State>) {
  const onCreateState = (): State => ({ ...listState(), day: 'today' });
  const list = pagedList(context, 5, (range) => serve(context.store.state.day, range));

  function chooseDay(
    { commit }: StoreAction<State>,
    { context: { eventData } }: ActionPayload<unknown, Day>,
  ) {
    commit('setState', { 'state.day': eventData });
    return list.restart();
  }
  return {
    actions: { onCreateState, onShow: list.reload, refresh: list.reload, more: list.more, chooseDay },
  };
}

const Page = createPage({
  pageKey: 'paged',
  workflowStoreOptionsFactory,
  render: ({ state, bind }) => (
    <PageFrame title="消息中心">
      <View style={{ flexDirection: 'row', gap: 8, padding: 8 }}>
        {(Object.keys(days) as Day[]).map((day) => (
          <PillButton
            key={day}
            text={day}
            look={day === state.day ? 'strong' : 'quiet'}
            style={{ flex: 1 }}
            onClick={bind('NativeButton1:onClick:chooseDay:', { eventData: day })}
          />
        ))}
      </View>
      <PagedList
        state={state}
        onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
        onMore={bind('ScrollView1:onScrollToLower:more:')}
        empty={<EmptyView text="暂无数据" />}
      >
        <ViewFor id="ViewFor1" each={() => state.items}>
          {({ text }) => <MenuRow label={text} />}
        </ViewFor>
      </PagedList>
    </PageFrame>
  ),
});

/** A list that loads page by page, in a page of its own. */
export const Paged = () => <Page {...screen} />;
