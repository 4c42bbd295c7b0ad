/*
 * Keeps the day on show for the birthday page and saves it to the pet. It starts as today, gives
 * way to the stored birthday once the pet is loaded, and then follows the picker.
 */
import { type ValueEvent } from '#/kit/elements';
import { chinaDay } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

export interface State extends FieldState {
  /** The day on show, which a pet without a birthday gets when it is saved. */
  birthday: string;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { toast } = pageActions(context);
  const { load, save } = petField(context);

  async function onShow({ state, patch }: Action) {
    // The page may be shown again with a day picked but not saved; loading once more would put the
    // stored day back.
    if (state.formData) return;
    const pet = await load();
    // Some are stored with a time.
    if (pet?.birthday) patch({ birthday: pet.birthday.slice(0, 10) });
  }

  function choose({ patch }: Action, { data }: ActionPayload<ValueEvent<string>>) {
    const day = data.detail.value;
    // Days written as year, month and day sort as text: "2024-10-01" is after "2024-09-30". Today
    // itself is accepted, and a refused day leaves the old one on show.
    if (day > chinaDay()) toast('超出当前时间');
    else patch({ birthday: day });
  }

  return {
    actions: {
      onCreateState: (): State => ({ formData: null, birthday: chinaDay() }),
      onShow,
      // Both fields get the same day, so they stay in step.
      func11: ({ state: { birthday } }: Action) => save({ birthday, birthday_display: birthday }),
      func16: choose,
    },
  };
}
