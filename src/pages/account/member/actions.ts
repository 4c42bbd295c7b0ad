import { isUnanswered, type Member, type MemberData, type Takes } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';
import { askAgain } from '#/runtime/timers';

/** Part of the state of pages about the signed-in member. */
export interface MemberState {
  /** Null before it is known; undefined when it could not be loaded. */
  member: Member | null | undefined;
}

/** The member that a page shows. Whoever is not signed in reads `farewell`, and goes back. */
export function memberPage<S extends MemberState>(context: PageContext<S>, farewell?: string) {
  const { checkNetStatus, reportRefusal, request, signedInMember } = pageActions(context);
  const page: SharedPage<MemberState> = context;
  /** Counts loads and changes: an answer to an earlier load is older than what the page shows. */
  let latest = 0;

  /** When it fails, what shows already stays. */
  async function load() {
    const turn = ++latest;
    const member = (await checkNetStatus()) ? await signedInMember(farewell) : undefined;
    if (turn === latest && (member || !page.store.state.member)) page.store.patch({ member });
    return member;
  }

  /** After a change that nobody answered: it may have worked all the same. */
  async function refresh() {
    const turn = ++latest;
    const reply = await request('member.get_create_member');
    if (turn !== latest) return;
    if (reply.status !== 'error') page.store.patch({ member: reply.object });
    else if (isUnanswered(reply)) void askAgain(context, async () => turn === latest && refresh());
  }

  /** Shows a change at once, and the old value again when the server refuses it. Resolves to whether it was saved. */
  async function change<Field extends 'avatar' | 'virtual_play'>(field: Field, value: MemberData[Field]) {
    const { id, data } = page.store.state.member!;
    const before = data[field];
    const show = (now: MemberData[Field]) => {
      latest += 1;
      context.store.commit('setState', { [`state.member.data.${field}`]: now });
    };
    show(value);
    const formData: Takes<'member.update'>['formData'] = { [field]: value };
    const reply = await request('member.update', { id, formData });
    const isRefused = reportRefusal(reply);
    show(isRefused ? before : value);
    if (isUnanswered(reply)) void refresh();
    return !isRefused;
  }

  return { load, change };
}
