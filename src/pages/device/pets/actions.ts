/*
 * Loads the pets of a member, keeps the choice of those that the device serves, and sends that
 * choice to the server. The first load derives the choice from the links stored with the pets;
 * after that it belongs to the user, and later shows renew just the list. Saving compares the two,
 * so a chosen uuid counts only while its pet is still in the list.
 */
import { isUnanswered, type Pet, petTypes } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { dropDraft } from '../../pets/draft';

export interface State extends DeviceState {
  /** The member's cats and dogs; null before they are known. */
  pets: Pet[] | null;
  /** Uuids of those that the device is to serve. */
  select_pets: string[];
}
type Action = StoreAction<State>;
type PetPayload = ActionPayload<unknown, Pet>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    goBackSaying,
    openPage,
    reportRefusal,
    request,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    // An empty array is truthy, so a member without pets counts as loaded; only null means that
    // nothing is known yet.
    isReady: () => Boolean(context.store.state.pets),
  });

  const onCreateState = (): State => ({ ...noDevice(), pets: null, select_pets: [] });

  async function onShow({ state, patch }: Action) {
    const records = await load();
    if (!records) return;
    const { uuid, data } = records.device_member;
    const reply = await request('auto_group_pet.list', {
      aggs: {},
      limit: 100,
      offset: 0,
      filters: { data__member_uuid: data.member_uuid },
      order_by: [],
    });
    if (reportRefusal(reply)) return fail();
    // Drops pets of a kind that has no entry in `petTypes`, since the page has no group to show
    // them in.
    const pets = reply.objects.filter((pet) => pet.data.type in petTypes);
    // What was chosen stays chosen when the user comes back from a new pet.
    if (!state.pets) {
      // A pet is served when it carries the uuid of the device member, not that of the device.
      const served = pets.filter((pet) => pet.data.device_member_uuid === uuid);
      patch({ select_pets: served.map((pet) => pet.uuid) });
    }
    patch({ pets });
  }

  // Removes the uuid first and adds it if nothing was removed. With ['a', 'b'] chosen, a tap on b
  // leaves ['a'], shorter than before, so it stays off; a tap on c leaves both, so c is appended.
  function togglePet({ state, patch }: Action, { context: { eventData: pet } }: PetPayload) {
    const others = state.select_pets.filter((uuid) => uuid !== pet.uuid);
    const isNew = others.length === state.select_pets.length;
    patch({ select_pets: isNew ? [...others, pet.uuid] : others });
  }

  const save = singleFlight(async (action: Action) => {
    const { state } = action;
    // Every listed pet is sent with its own flag, so dropping one from the choice reaches the
    // server as an explicit false. The list is not null here, because the save button needs a
    // filled one.
    const pets = state.pets!.map((pet) => ({ ...pet, is_rela: state.select_pets.includes(pet.uuid) }));
    // Pets that are not chosen yield an empty array, which `flatMap` drops. Two chosen cats give a
    // set of one kind and pass; a cat and a dog give two and are turned down.
    const types = new Set(pets.flatMap(({ is_rela, data }) => (is_rela ? data.type : [])));
    if (!types.size) return alert('提示', '请选择宠物');
    if (types.size > 1) return toast('只能关联同类宠物');
    if (!(await checkNetStatus())) return;
    const device_member_uuid = shownDevice(state).device_member.uuid;
    // After a refusal that did come from the server the list is loaded again and the choice kept;
    // without an answer the page stays as it is.
    const reply = await withLoading(() => request('device.rela_pets', { pets, device_member_uuid }));
    // One of them may have been deleted on another phone.
    if (reportRefusal(reply)) return isUnanswered(reply) ? undefined : onShow(action);
    await goBackSaying('关联成功', 1500);
  });

  /** What an earlier visit has left is another pet. */
  async function addPet() {
    // Awaited, so the draft is gone before the next page opens and could read it.
    await dropDraft();
    openPage('edit_petinfo');
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func5: togglePet,
      func6: save,
      func7: addPet,
      // Passing the uuid is what sets editing apart from adding, which opens the same page without
      // one.
      editPet: (_: Action, { context: { eventData } }: PetPayload) =>
        openPage('edit_petinfo', { uuid: eventData.uuid }),
    },
  };
}
