import { type VipPlanData } from '#/records';

import { collection, type Row } from '../collection';

/** A cloud-video plan on sale. */
export type VipPlan = Row<VipPlanData>;

export const vipPlans = collection<VipPlan>('auto_group_product');
