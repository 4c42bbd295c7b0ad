/*
 * Keeps the confirmed meal count apart from the wheel's position, and adds the count to the stored
 * habit before the plan opens.
 */
import { wheelPositions } from '#/kit/elements';
import { twoDigits } from '#/records';
import { type PageContext } from '#/runtime/context';
import { deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { findHabit, keepHabit } from '../habit';

export interface State {
  /** Meals a day. */
  count: number;
  popUp: boolean;
  /** Where the wheel stands. */
  bindValue: number[];
}
type Action = StoreAction<State>;

const MOST_MEALS = 30;
/**
 * One column for 1 to 30 meals. Positions start at 0, so a position is one less than its count.
 */
export const pickerRange = [
  Array.from({ length: MOST_MEALS }, (_, index) => ({ label: twoDigits(index + 1) })),
];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { keep, openPage, set } = pageActions(context);

  // Sets the wheel by the confirmed count, 4 meals to position 3, so a cancelled turn is
  // forgotten.
  const openSheet = ({ state, patch }: Action) => patch({ popUp: true, bindValue: [state.count - 1] });

  function applyCount({ state, patch }: Action) {
    const [position] = wheelPositions(state.bindValue, pickerRange);
    patch({ count: position! + 1, popUp: false });
  }

  async function propose({ state: { count } }: Action) {
    // The stored habit is spread first, so its weight and mode stay and the new count wins.
    // Without a stored habit only the count is kept.
    await keepHabit({ ...(await findHabit()), count });
    openPage('smart_feed', { uuid: deviceUuidOf(context) });
  }

  return {
    actions: {
      onCreateState: (): State => ({ count: 4, popUp: false, bindValue: [] }),
      func7: openSheet,
      func8: set({ 'state.popUp': false }),
      func16: keep('state.bindValue'),
      func17: applyCount,
      func19: propose,
    },
  };
}
