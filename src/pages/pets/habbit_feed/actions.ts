/*
 * Adds bowls up and stores the result as the weight and mode of a feeding habit, before the page
 * for the number of meals opens.
 */
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceUuidOf } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type Habit, keepHabit } from '../habit';

export interface State {
  /** Grams in a full bowl. */
  weight: number;
  /** Grams of all bowls so far. */
  total_weight: number;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, set } = pageActions(context);

  const addBowl = ({ state, patch }: Action) => patch({ total_weight: state.total_weight + state.weight });

  async function goOn(
    { state }: Action,
    { context: { eventData: mode } }: ActionPayload<unknown, Habit['mode']>,
  ) {
    // A total of 0 means that no bowls were added up, so || falls back to the single bowl of 60.
    // The record is awaited before set_meal opens, because that page merges its count into it.
    await keepHabit({ weight: state.total_weight || state.weight, mode });
    openPage('set_meal', { uuid: deviceUuidOf(context) });
  }

  return {
    actions: {
      onCreateState: (): State => ({ weight: 60, total_weight: 0 }),
      func1: addBowl,
      func2: goOn,
      func3: set({ 'state.total_weight': 0 }),
    },
  };
}
