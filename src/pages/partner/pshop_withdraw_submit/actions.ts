/*
 * Loads the agency's pending pool with a preview of the next level, and submits a withdrawal from
 * it. The first load and the reload after a submission both go through loadPools, and so does the
 * check that sendOnce makes when an answer was lost. A submission is validated, sent through
 * sendOnce and, if it worked, followed by an emptied form and a fresh pool; a refusal leaves the
 * form as typed.
 */
import { type Reply, type ServiceAgency } from '#/records';
import { type PageContext } from '#/runtime/context';
import { dataLoad, dataState, type DataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { requestAgency } from '../agency';
import { sendOnce } from '../sendOnce';
import { type NextLevel, nextLevelOf } from './nextLevel';

interface Pools {
  service_agency: ServiceAgency;
  nextLevel?: NextLevel;
}
export interface State extends DataState<Pools> {
  /** As typed; the amount is yuan. */
  formData: { amount: string; remark: string };
}
type Action = StoreAction<State>;

const emptyForm = { amount: '', remark: '' };

/** The number that a text is as a whole; nothing counts as 0. */
function numberOf(typed: string): number | undefined {
  const text = typed.trim();
  // The pattern keeps out what Number alone would accept, such as "0x10" as 16 or "1e3" as 1000.
  // Empty text passes as 0 and is turned down later by the check for a positive amount.
  return /^([+-]?(\d+\.?\d*|\.\d+))?$/.test(text) ? Number(text) : undefined;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, keep, openPage, request, showLateChange, singleFlight } =
    pageActions(context);

  const onCreateState = (): State => ({ ...dataState(), formData: { ...emptyForm } });

  async function loadPools(): Promise<Reply<Pools>> {
    const [agency, levels] = await Promise.all([
      requestAgency(context),
      request('auto_group_pshop_level.list', { aggs: {}, limit: 1000, offset: 0, filters: {}, order_by: [] }),
    ]);
    if (agency.status === 'error') return agency;
    const { service_agency } = agency;
    // The levels serve the preview alone, so the pool is shown without it when they fail to load.
    if (levels.status === 'error') return { service_agency };
    return { service_agency, nextLevel: nextLevelOf(service_agency, levels.objects) };
  }
  const load = dataLoad(context, loadPools);

  const send = sendOnce(context, {
    // A plain number, because sendOnce compares with !==: a newly loaded agency object could
    // differ although its balance is the same.
    read: () => context.store.state.data?.service_agency.data.balance,
    async load() {
      const data = await loadPools();
      // False tells sendOnce that the outcome is still unknown; the data on show stays as it was.
      if (data.status === 'error') return false;
      context.store.patch({ data });
      return true;
    },
    warning: '申请可能已提交，请先查看提现记录',
  });

  const submit = singleFlight(async ({ state, patch }: Action) => {
    const amount = numberOf(state.formData.amount);
    if (amount === undefined) return alert('提示', '输入的金额有误');
    if (amount <= 0) return alert('提示', '输入的金额不正确');
    if (!(await checkNetStatus())) return;
    // An empty remark is left undefined rather than sent as an empty text.
    const remark = state.formData.remark || undefined;
    if (!(await send(() => request('withdraw.submit', { amount, remark })))) return;
    // Comes after the return for a failed request, so pages are told of a change just when the
    // withdrawal was accepted.
    showLateChange();
    // What has been asked for is no longer in the pool, nor in the form.
    patch({ formData: { ...emptyForm } });
    // The reload doesn't wait for the user to close the message.
    await Promise.all([load({ state }), alert('提示', '申请成功, 请等待平台处理', '确认')]);
  });

  return {
    actions: {
      onCreateState,
      onShow: load,
      func1: keep('state.formData.amount'),
      func2: keep('state.formData.remark'),
      func4: submit,
      func7: () => openPage('pshop_item'),
      func8: () => openPage('pshop_withdraw_history'),
    },
  };
}
