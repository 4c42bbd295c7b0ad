import { type PetData } from '#/records';
import { findRecord, leaveRecord } from '#/runtime/storedRecords';

/** A pet on its way through the pages that edit it; with an `id` once the server has it. */
export type PetDraft = Partial<PetData> & { id?: number };

const KEY = 'edit_petinfo/formData';

export const newPet = (): PetDraft => ({ image: 'pet-default.webp' });

/** The one draft: whoever opens a page for a single field keeps it before, and finds it changed afterwards. */
export const findDraft = () => findRecord<PetDraft>(KEY);
export const keepDraft = (draft: PetDraft) => leaveRecord(KEY, draft);

/** The draft, unless it is about another pet. */
export async function draftOf({ id }: PetDraft): Promise<PetDraft | null> {
  const draft = await findDraft();
  return draft?.id === id ? draft : null;
}

/** Changes the draft as it is by now: a picture may have arrived while the page of another field was open. */
export async function changeDraft(pet: PetDraft, changes: PetDraft): Promise<void> {
  await keepDraft({ ...pet, ...(await draftOf(pet)), ...changes });
}
export const dropDraft = () => leaveRecord(KEY, null);
