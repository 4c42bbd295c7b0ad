import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

/** Part of the state of pages about the signed-in member. */
export interface MemberState {
  /** Null before it is known; undefined when it could not be loaded. */
  member: Member | null | undefined;
}

/** Loads the member; when that fails, what shows already stays. Whoever is not signed in reads `farewell`, and goes back. */
export function memberLoader<S extends MemberState>(context: PageContext<S>, farewell?: string) {
  const { checkNetStatus, signedInMember } = pageActions(context);
  const page: SharedPage<MemberState> = context;
  let latest = 0;
  return async () => {
    const turn = ++latest;
    const member = (await checkNetStatus()) ? await signedInMember(farewell) : undefined;
    // An answer to an earlier show is older than what the page has by now.
    if (turn === latest && (member || !page.store.state.member)) page.store.patch({ member });
    return member;
  };
}
