/*
 * Edits the nickname in the loaded pet's form data and saves it from there. The limit is applied
 * on each change, so what func11 saves has already been cut.
 */
import { type ValueEvent } from '#/kit/elements';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

const MAX_LETTERS = 7;
/**
 * Finds the first half of a surrogate pair at the end of a text. Six letters and an emoji have
 * length 8; cut to 7 they would end in half an emoji, so that half is dropped and six letters
 * remain.
 */
const HALF_A_SIGN = /[\uD800-\uDBFF]$/;

export function workflowStoreOptionsFactory(context: PageContext<FieldState>) {
  const { set, toast } = pageActions(context);
  const { load, save } = petField(context);

  function setName({ commit }: StoreAction<FieldState>, { data }: ActionPayload<ValueEvent<string>>) {
    const { value } = data.detail;
    if (value.length >= MAX_LETTERS) toast('昵称不超过7个字符');
    commit('setState', { 'state.formData.name': value.slice(0, MAX_LETTERS).replace(HALF_A_SIGN, '') });
  }

  return {
    actions: {
      onCreateState: (): FieldState => ({ formData: null }),
      onShow: load,
      // Does nothing before the pet is loaded or while the name is empty.
      func11: ({ state: { formData } }: StoreAction<FieldState>) =>
        formData?.name && save({ name: formData.name }),
      func12: setName,
      func13: set({ 'state.formData.name': '' }),
    },
  };
}
