import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

import { changeDraft, findDraft, type PetDraft } from '../draft';

/** Part of the state of pages that edit one field of a pet. */
export interface FieldState {
  /** Null before it has been taken over. */
  formData: PetDraft | null;
}

export function petField<S extends FieldState>(context: PageContext<S>) {
  const { alert, checkNetStatus, goBack, reportRefusal, request, singleFlight, toast, withLoading } =
    pageActions(context);
  const page: SharedPage<FieldState> = context;

  /** Takes the draft over. Later shows keep what was chosen meanwhile. */
  async function load(): Promise<PetDraft | null> {
    if (page.store.state.formData) return page.store.state.formData;
    const draft = await findDraft();
    if (draft) page.store.patch({ formData: draft });
    else {
      await alert('提示', '操作异常,返回上一页');
      goBack();
    }
    return draft;
  }

  /** Changes the pet, also on the server if it is there already, and goes back. Nobody else's change is taken back with it. */
  const save = singleFlight(async (changes: PetDraft, notice: string | null = '保存成功') => {
    const { formData } = context.store.state;
    if (!formData) return;
    const { id } = formData;
    if (id) {
      if (!(await checkNetStatus())) return;
      const reply = await withLoading(() => request('pet.update', { id, formData: changes }));
      if (reportRefusal(reply)) return;
    }
    await changeDraft({ id }, changes);
    if (notice) toast(notice);
    goBack();
  });

  return { load, save };
}
