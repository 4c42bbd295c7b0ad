/*
 * Loads the events page's banners and its paged list, both from `pshop_event.list`, and opens an
 * event's detail page by uuid.
 */
import { type PartnerEvent } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

export interface State extends ListState<PartnerEvent> {
  banners: PartnerEvent[];
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, request } = pageActions(context);

  const onCreateState = (): State => ({ ...listState(), banners: [] });

  // The range comes from `pagedList`; no filter is set, so banner events are listed as well.
  const list = pagedList<PartnerEvent, State>(context, 10, (range) =>
    request('pshop_event.list', { aggs: {}, ...range, filters: {}, order_by: [] }),
  );

  async function loadBanners({ patch }: StoreAction<State>) {
    const filters = { data__in_banner: true };
    const reply = await request('pshop_event.list', {
      aggs: {},
      limit: 1000,
      offset: 0,
      filters,
      order_by: [],
    });
    // A failed request is passed over without a message, and the banners already there stay.
    if (reply.status !== 'error') patch({ banners: reply.objects });
  }

  return {
    actions: {
      onCreateState,
      // Both loads start together, so neither holds the other up.
      onShow: (action: StoreAction<State>) => Promise.all([loadBanners(action), list.reload()]),
      func5: list.more,
      // Serves banners and cards alike; it needs only the uuid bound as `eventData`.
      func7: (_: unknown, { context: { eventData: uuid } }: ActionPayload<unknown, string>) =>
        openPage('pshop_event_detail', { uuid }),
    },
  };
}
