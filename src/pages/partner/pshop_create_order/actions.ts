/*
 * Holds the draft of an order and the actions that load, edit and submit it. When the page is
 * shown, products and agency are fetched side by side; the order code follows the agency, because
 * it is worked out from that agency's orders on the chosen day. Changing the date clears the code
 * and counts again. Quantities are stored as typed and judged only on submitting.
 */
import { type ValueEvent } from '#/kit/elements';
import { chinaDay, type DeviceModel, deviceOrderCode, type DeviceOrderLine } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { agencyState, type AgencyState, loadAgency, showAgency } from '../agency';
import { sendOnce } from '../sendOnce';

/** A line as it is being typed: its quantity may be no number yet. */
export type DraftLine = Omit<DeviceOrderLine, 'quantity'> & { quantity: number | string };

/**
 * `Number.isInteger` is false for any string, so '12' fails just as 2.5, NaN and '' do. A line
 * that passes can be treated as a finished order line.
 */
const isOrdered = (line: DraftLine): line is DeviceOrderLine =>
  Number.isInteger(line.quantity) && Number(line.quantity) > 0;

export interface State extends AgencyState {
  formData: {
    /** What the server will call the order, as far as can be told; it decides by itself. */
    code: string;
    /**
     * A day as YYYY-MM-DD. `onShow` compares it as text and `loadCode` builds time bounds from it,
     * so the format must stay.
     */
    datetime: string;
    remark: string;
    detail: DraftLine[];
  };
  /**
   * Empty until loaded; the product picker's value is an index into this array.
   */
  goods: DeviceModel[];
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, goBackSaying, keep, reportRefusal, request, singleFlight } =
    pageActions(context);

  const onCreateState = (): State => ({
    ...agencyState(),
    formData: { code: '', datetime: chinaDay(), remark: '', detail: [] },
    goods: [],
  });

  /** Answers whether it could be loaded. */
  async function loadCode({ state, commit }: Action): Promise<boolean> {
    // Taken before the request, so that the reply can be held against the date that stands by
    // then.
    const { datetime } = state.formData;
    if (!state.service_agency) return false;
    // Only the total is needed, hence a limit of 0. The bounds take in the whole day, down to its
    // last millisecond.
    const reply = await request('device_order.list', {
      limit: 0,
      offset: 0,
      filters: {
        data__datetime__gte: `${datetime}T00:00:00.000`,
        data__datetime__lte: `${datetime}T23:59:59.999`,
        data__service_agency_uuid: state.service_agency.uuid,
      },
      order_by: [],
    });
    // Another date may have been chosen meanwhile.
    if (reply.status === 'error' || state.formData.datetime !== datetime) return false;
    // The code is numbered one above the count: 2 orders on 2024-03-05 give ORDER202403050003.
    const code = deviceOrderCode(datetime, reply.meta.total_count ?? 0);
    commit('setState', { 'state.formData.code': code });
    return true;
  }

  // Clears the code together with the date, since the old one names another day. If the count then
  // fails, the code stays empty instead of wrong.
  function setDate(action: Action, datetime: string) {
    action.commit('setState', { 'state.formData.datetime': datetime, 'state.formData.code': '' });
    return loadCode(action);
  }

  async function loadModels({ patch }: Action) {
    const reply = await request('device_model.list', { limit: 1000, offset: 0, filters: {}, order_by: [] });
    if (!reportRefusal(reply)) patch({ goods: reply.objects });
  }

  async function onShow(action: Action) {
    if (!(await checkNetStatus())) return;
    const { datetime } = action.state.formData;
    // Text order is date order in this format: '2024-03-11' < '2024-03-12', so a chosen 11th gives
    // way to today, the 12th.
    const today = chinaDay();
    await Promise.all([
      loadModels(action),
      // The date stays as it was chosen, unless it has passed.
      showAgency(context).then(() => (datetime < today ? setDate(action, today) : loadCode(action))),
    ]);
  }

  // Adds the picked product with quantity 1. A second line for the same uuid is refused, because
  // `setQuantity` and `removeLine` would then hit both.
  function addLine({ state, commit }: Action, { data }: ActionPayload<ValueEvent<number>>) {
    const { uuid, data: model } = state.goods[data.detail.value]!;
    const { detail } = state.formData;
    if (detail.some(({ product_uuid }) => product_uuid === uuid)) {
      return alert('提示', '当前产品已经添加，可编辑产品数量');
    }
    const line = { product_name: model.name, product_image: model.image, product_uuid: uuid, quantity: 1 };
    commit('setState', { 'state.formData.detail': [...detail, line] });
  }

  // Stores whatever the stepper hands over, even '' while the user is typing; `isOrdered` refuses
  // it on submitting.
  const setQuantity = (
    { state, commit }: Action,
    { data: quantity, context: { eventData: uuid } }: ActionPayload<number | string, string>,
  ) =>
    commit('setState', {
      'state.formData.detail': state.formData.detail.map((line) =>
        line.product_uuid === uuid ? { ...line, quantity } : line,
      ),
    });

  const removeLine = (
    { state, commit }: Action,
    { context: { eventData: uuid } }: ActionPayload<unknown, string>,
  ) =>
    commit('setState', {
      'state.formData.detail': state.formData.detail.filter(({ product_uuid }) => product_uuid !== uuid),
    });

  // Reading gives the code now in the state, and loading fetches the agency first, because
  // `loadCode` gives up without one.
  const send = sendOnce(context, {
    read: () => context.store.state.formData.code,
    load: () => loadAgency(context).then(() => loadCode(context.store)),
    warning: '订单可能已提交，请先查看订单列表',
  });

  // Overlapping taps send one order. Lines and quantities are checked before the network, and the
  // page is left only if `send` answers with success.
  const submit = singleFlight(async ({ state }: Action) => {
    const { detail, remark, datetime } = state.formData;
    if (!detail.length) return alert('提示', '没有添加任何产品');
    if (!detail.every(isOrdered)) {
      return alert('提示', '产品数量需大于0且整数');
    }
    if (!(await checkNetStatus())) return;
    const order = { detail, remark: remark || undefined, datetime };
    if (await send(() => request('device_order.submit', order))) await goBackSaying('提交成功');
  });

  return {
    actions: {
      onCreateState,
      onShow,
      func7: keep('state.formData.remark'),
      func8: (action: Action, { data }: ActionPayload<ValueEvent<string>>) =>
        setDate(action, data.detail.value),
      func10: addLine,
      func11: setQuantity,
      removeLine,
      func12: submit,
    },
  };
}
