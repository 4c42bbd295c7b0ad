import { type Functions, listArguments, maybe, number, Refusal, textUpTo } from '../../base/registry';
import { balanceOf, isOf, isWithin } from '../../partners/earnings';
import {
  chinaTime,
  type Contract,
  contracts,
  face,
  profitEntries,
  type Withdrawal,
  withdrawals,
} from '../../records';
import { agencyAnswer, forStaff } from './staff';

const stateTexts = { todo: '待处理', done: '已打款', refused: '已驳回' } as const;

const withdrawalView = (row: Withdrawal) => face(row, { _state_display: stateTexts[row.data.state] });

function contractView(contract: Contract) {
  const now = chinaTime();
  // Tells apart the two ways of not being in force: past its end, or not yet begun.
  const isOver = contract.data.end_date < now;
  return face(contract, {
    _state_display: isWithin(contract, now) ? '生效中' : isOver ? '已到期' : '未生效',
  });
}

export const moneyFunctions = {
  'withdraw.list': forStaff(null, listArguments, (args, staff) =>
    agencyAnswer(staff, withdrawals.all(isOf(staff.agency)).map(withdrawalView), args),
  ),

  /** The amount comes in yuan. */
  'withdraw.submit': forStaff(
    'pshop_withdraw_submit',
    { amount: number, remark: maybe(textUpTo(200)) },
    ({ amount, remark = '' }, { agency, member }) => {
      // Rounding absorbs binary fractions: 8.29 * 100 comes out just under 829 and becomes 829.
      const cents = Math.round(amount * 100);
      if (cents <= 0) throw new Refusal('提现金额需大于0');
      // The tolerance lets such tiny errors pass but not a third decimal: 0.005 gives 0.5, which
      // rounds to 1 and is off by 0.5. Amounts that round to 0 have been refused above.
      if (Math.abs(amount * 100 - cents) > 1e-4) throw new Refusal('提现金额最多两位小数');
      if (cents > balanceOf(agency)) throw new Refusal('提现金额超过待分润金额');
      withdrawals.create({
        service_agency_uuid: agency.uuid,
        member_uuid: member.uuid,
        amount: cents,
        remark,
        state: 'todo',
      });
    },
  ),

  'pshop_item.list': forStaff(null, listArguments, (args, staff) =>
    agencyAnswer(
      staff,
      profitEntries.all(isOf(staff.agency)).map((entry) => face(entry)),
      args,
      ['created', 'data__type'],
    ),
  ),

  'pshop_contract.list': forStaff('pshop_contract_list', listArguments, (args, staff) =>
    agencyAnswer(staff, contracts.all(isOf(staff.agency)).map(contractView), args),
  ),
} satisfies Functions;
