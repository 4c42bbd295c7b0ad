import { petGenders, type PetForm } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';

import { type FieldState, petField } from '../field/actions';

type Gender = NonNullable<PetForm['gender']>;

export function workflowStoreOptionsFactory(context: PageContext<FieldState>) {
  const { load, save } = petField(context);

  const choose = (_: unknown, { context: { eventData: gender } }: ActionPayload<unknown, Gender>) =>
    save({ gender, _gender_display: petGenders[gender] });

  return {
    actions: {
      onCreateState: (): FieldState => ({ formData: null }),
      onShow: load,
      func11: choose,
    },
  };
}
