import { isUnanswered, type PartnerRole, type PartnerStatistics } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

import { type AgencyState, agencyState, loadAgency } from './agency';

/** The state of a page about the agency's figures. */
export interface OfficeState extends AgencyState {
  isReady: boolean;
  isLogin: boolean;
  role: PartnerRole | null;
  /** Undefined for an agency that the server has counted nothing for, null while that is not known. */
  agg: PartnerStatistics | null | undefined;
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
  const page: SharedPage<OfficeState> = context;

  /** Nothing of a former member or agency stays. */
  const forget = () =>
    page.store.patch({
      member: null,
      service_agency: null,
      role: null,
      agg: null,
    });

  async function load() {
    const reply = await loadAgency(context, { get_role: true });
    if (reply.status === 'error') {
      const failure = reply.message || '操作错误！';
      // Who was refused has no place here any more; without a network, what is there may stay.
      if (!isUnanswered(reply)) forget();
      else if (page.store.state.service_agency) toast(failure);
      return page.store.patch({ failure });
    }
    page.store.patch({ failure: '', role: reply.role ?? null });
    const list = await request('statistic_agg.list', {
      limit: 1,
      offset: 0,
      filters: { data__service_agency_uuid: reply.service_agency.uuid, data__type: 'sa_common' },
      order_by: ['-id'],
    });
    if (list.status === 'error') return toast(list.message || '操作错误！');
    page.store.patch({ agg: list.objects[0] });
  }

  const isLogin = Boolean(context.getLoginSiteuserId());
  page.store.patch({ isLogin });
  if (isLogin) await load();
  else forget();
  page.store.patch({ isReady: true });
}
