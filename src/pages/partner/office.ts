import { type PartnerRole, type PartnerStatistics } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Commit } from '#/runtime/store';

import { type AgencyState, agencyState, loadAgency } from './agency';

/** The state of a page about the agency's figures. */
export interface OfficeState extends AgencyState {
  isReady: boolean;
  isLogin: boolean;
  role: PartnerRole | null;
  agg: PartnerStatistics | null;
  /** Why there is no agency to show. */
  failure: string;
}

export const officeState = (): OfficeState => ({
  ...agencyState(),
  isReady: false,
  isLogin: false,
  role: null,
  agg: null,
  failure: '',
});

/** For each show of the page. */
export async function showOffice<S extends OfficeState>(context: PageContext<S>): Promise<void> {
  const { request, toast } = pageActions(context);
  const { state } = context.store;
  const commit = context.store.commit as unknown as Commit<OfficeState>;

  /** Nothing of a former member or agency stays. */
  const forget = () =>
    commit('setState', {
      'state.member': null,
      'state.service_agency': null,
      'state.role': null,
      'state.agg': null,
    });

  async function load() {
    const reply = await loadAgency(context, { get_role: true });
    if (reply.status === 'error') {
      const failure = reply.message || '操作错误！';
      // Who was refused has no place here any more; without a network, what is there may stay.
      if (!reply.error) forget();
      else if (state.service_agency) toast(failure);
      return commit('setState', { 'state.failure': failure });
    }
    commit('setState', { 'state.failure': '', 'state.role': reply.role ?? null });
    const filters = { data__service_agency_uuid: reply.service_agency.uuid, data__type: 'sa_common' };
    const list = await request('statistic_agg.list', { limit: 1, offset: 0, filters, order_by: ['-id'] });
    if (list.status === 'error') return toast(list.message || '操作错误！');
    commit('setState', { 'state.agg': list.objects[0] ?? null });
  }

  const isLogin = Boolean(context.getLoginSiteuserId());
  commit('setState', { 'state.isLogin': isLogin });
  if (isLogin) await load();
  else forget();
  commit('setState', { 'state.isReady': true });
}
