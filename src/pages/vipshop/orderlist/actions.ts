import { type Order, type OrderState } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { signInGate } from '#/runtime/signInGate';
import { type StoreAction } from '#/runtime/store';

import { shopLanguage } from '../language';

/** The states that orders are looked for by. */
export const tabs = [
  { id: 'default', name: '全部' },
  { id: 'topay', name: '待付款' },
  { id: 'tosend', name: '待发货' },
  { id: 'send', name: '已发货' },
  { id: 'success', name: '已完成' },
  { id: 'cancel', name: '已取消' },
] as const;

export interface State extends ListState<Order> {
  activeTab: string;
  /** Days of the first and the last order, or empty. */
  start_day: string;
  end_day: string;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);
  const isSignedIn = signInGate(context);

  const onCreateState = (): State => ({ ...listState(), activeTab: 'default', start_day: '', end_day: '' });

  const orders = pagedList(context, 5, (range) => {
    const { activeTab, start_day, end_day } = context.store.state;
    return request('order_user.list', {
      lang: shopLanguage(),
      ...range,
      filters: {
        ...(activeTab !== 'default' && { data__state: activeTab as OrderState }),
        ...(start_day && { data__created__gte: `${start_day}T00:00:00.000` }),
        ...(end_day && { data__created__lt: `${end_day}T23:59:59.999` }),
      },
    });
  });

  /** A link may name the state to begin with. */
  const onLoad = ({ patch }: Action) => patch({ activeTab: context.query.state || 'default' });

  async function onShow(_: Action, payload: ShowPayload) {
    if (await isSignedIn(payload)) await orders.reload();
  }

  function reset({ patch }: Action) {
    patch({ start_day: '', end_day: '' });
    return orders.restart();
  }

  const pay = (_: Action, { context: { eventData } }: ActionPayload<unknown, string>) =>
    openPage('payment', { uuid: eventData });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      updateTab: orders.restart,
      chooseStartTime: orders.restart,
      chooseEndTime: orders.restart,
      reset,
      refresh: orders.reload,
      func2: orders.more,
      func3: pay,
    },
  };
}
