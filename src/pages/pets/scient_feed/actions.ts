/*
 * Runs the form of a pet, which lives in the page's state and is lent to field pages through the
 * stored draft. openField stores the form and marks the draft as its own; the next show with focus
 * reads it back and drops it, so that later entries are not overwritten. Name and weight wait as
 * text in typed until applySheet, while the other choices patch the form at once. A complete form
 * lets propose open the plan.
 */
import { type PageSlug } from '#/config/pages';
import { settings } from '#/config/settings';
import { showActionSheetWithOptions } from '#/kit/actionSheet';
import { type ValueEvent } from '#/kit/elements';
import { chinaDay, petGenders, petTypes } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceUuidOf } from '#/runtime/devices';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { dropDraft, findDraft, keepDraft, newPet, type PetDraft } from '../draft';

export interface State {
  formData: PetDraft;
  /** The sheet that is open, and what has been typed in it. */
  sheet: 'name' | 'weight' | null;
  /**
   * Text even for the weight, so a half-typed "4." survives until the sheet is confirmed.
   */
  typed: string;
}
type Action = StoreAction<State>;

/**
 * An empty name or a weight of 0 counts as missing; breed and food are not asked for.
 */
export const isComplete = ({ name, gender, birthday, weight }: PetDraft) =>
  Boolean(name && gender && birthday && weight);

/**
 * Object.keys gives plain strings; the cast holds as long as the object has no keys beyond its
 * type.
 */
const keysOf = <Key extends string>(texts: Record<Key, string>) => Object.keys(texts) as Key[];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { keep, openPage, set, toast } = pageActions(context);

  const onCreateState = (): State => ({
    formData: {
      ...newPet(),
      type: 'cat',
      _type_display: petTypes.cat,
      food_category_uuid: settings.petFoodUuid,
    },
    sheet: null,
    typed: '',
  });

  /** The draft is this form, on its way through the page of a field. At other times it is another page's pet. */
  let isOwnDraft = false;

  // Leaves a draft that is not this form's untouched, and does nothing when called again at
  // unload.
  async function dropOwnDraft(): Promise<void> {
    if (isOwnDraft) await dropDraft();
    isOwnDraft = false;
  }

  /** Takes back what the page of a field has changed, once: later the form goes on by itself. */
  async function onShow({ patch }: Action, { onShowType }: ShowPayload) {
    // The store is read only on a focus show with an own draft; otherwise the form stays as it is.
    const draft = onShowType === 'focus' && isOwnDraft && (await findDraft());
    if (!draft) return;
    patch({ formData: draft });
    await dropOwnDraft();
  }

  // Stores first, so that the field page finds the form. If storing rejects, the flag stays as it
  // was and no page opens.
  async function openField({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    await keepDraft(state.formData);
    isOwnDraft = true;
    // The catalogue of breeds then offers those of this animal.
    openPage(eventData, { pet_type: state.formData.type });
  }

  /** Nothing when the user thinks better of it. */
  const choose = <Key extends string>(texts: Record<Key, string>) =>
    new Promise<Key | undefined>((resolve) => {
      // The cancel entry comes after the last key, so its index finds no key: with two keys it is
      // 2, and keys[2] is undefined.
      const keys = keysOf(texts);
      const options = [...keys.map((key) => texts[key]), '取消'].map(context.t);
      showActionSheetWithOptions({ options, cancelButtonIndex: keys.length }, (index) =>
        resolve(keys[index]),
      );
    });

  // The type and its display text are written together, so the two stay in step.
  async function chooseType({ state, patch }: Action) {
    const type = await choose(petTypes);
    if (!type) return;
    patch({ formData: { ...state.formData, type, _type_display: petTypes[type] } });
  }

  async function chooseGender({ state, patch }: Action) {
    const gender = await choose(petGenders);
    if (!gender) return;
    const _gender_display = petGenders[gender];
    patch({ formData: { ...state.formData, gender, _gender_display } });
  }

  function chooseBirthday({ state, patch }: Action, { data }: ActionPayload<ValueEvent<string>>) {
    const birthday = data.detail.value;
    // Compared as text, which orders dates rightly in the form YYYY-MM-DD: "2024-10-01" is greater
    // than "2024-09-30". An equal day passes.
    if (birthday > chinaDay()) return toast('超出当前时间');
    patch({ formData: { ...state.formData, birthday, birthday_display: birthday } });
  }

  const openSheet = (
    { state, patch }: Action,
    { context: { eventData: sheet } }: ActionPayload<unknown, 'name' | 'weight'>,
  ) => patch({ sheet, typed: String(state.formData[sheet] ?? '') });

  function applySheet({ state: { formData, sheet, typed }, patch }: Action) {
    // "-4" gives 0 and "abc" gives NaN, and || turns both into undefined; "4.5" gives 4.5.
    const changes =
      sheet === 'name' ? { name: typed.trim() } : { weight: Math.max(0, Number(typed)) || undefined };
    // The changes come last, so an undefined weight also clears an earlier one.
    patch({ formData: { ...formData, ...changes }, sheet: null });
  }

  const propose = ({ state }: Action) =>
    isComplete(state.formData) && openPage('smart_feed', { uuid: deviceUuidOf(context) });

  return {
    actions: {
      onCreateState,
      onShow,
      onUnload: dropOwnDraft,
      func3: openField,
      func7: openSheet,
      func8: set({ 'state.sheet': null }),
      func9: keep('state.typed'),
      clearTyped: set({ 'state.typed': '' }),
      applySheet,
      func10: chooseType,
      func13: chooseGender,
      func17: chooseBirthday,
      func22: propose,
    },
  };
}
