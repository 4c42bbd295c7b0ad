import { type PetForm, petTypes } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';

import { type FieldState, petField } from '../field/actions';

export function workflowStoreOptionsFactory(context: PageContext<FieldState>) {
  const { load, save } = petField(context);

  const choose = (_: unknown, { context: { eventData: type } }: ActionPayload<unknown, PetForm['type']>) =>
    save({ type, _type_display: petTypes[type] });

  return {
    actions: {
      onCreateState: (): FieldState => ({ formData: null }),
      onShow: load,
      func11: choose,
    },
  };
}
