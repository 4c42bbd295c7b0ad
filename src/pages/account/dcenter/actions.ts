import { LOGIN_PAGE, type PageSlug } from '#/config/pages';
import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State {
  member: Member | null;
  siteuser_id: number | null;
  /** It is known whether somebody is signed in. */
  ready: boolean;
  netConnectFlag: boolean;
}
type Action = StoreAction<State>;

const PLATFORM = 'android';

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { hasNetwork, reportRefusal, openPage } = pageActions(context);

  const onCreateState = (): State => ({
    member: null,
    siteuser_id: null,
    ready: false,
    netConnectFlag: true,
  });

  async function loadOnShow(action: Action) {
    const { state, patch } = action;
    // Somebody else has signed in since.
    if (state.siteuser_id && state.siteuser_id !== context.getLoginSiteuserId())
      patch({ ready: false, member: null, siteuser_id: null });
    if (!(await hasNetwork())) return patch({ netConnectFlag: false });
    try {
      await load(action);
      patch({ netConnectFlag: true });
    } catch {
      // The server is out of reach. What the page shows already may stay.
      if (!state.ready) patch({ netConnectFlag: false });
    }
  }

  async function load(action: Action) {
    const { patch } = action;
    const siteuser_id = await context.app.run('member.get_siteuser_id');
    if (siteuser_id) {
      patch({ siteuser_id });
      await loadMemberOrUpdate(action);
      return patch({ ready: true });
    }
    patch({ ready: false, member: null, siteuser_id: null });
    // When only the phone believes in a sign-in, the page offers another one.
    if (await context.app.wxLogin()) patch({ ready: true });
  }

  let latest = 0;

  /** Also tells the server which version of the app the member uses. */
  async function loadMemberOrUpdate({ state, patch }: Action) {
    const turn = ++latest;
    const reply = await context.app.run('member.get_create_member');
    // A later load may know of a change that this answer is older than.
    if ((turn !== latest && state.member) || reportRefusal(reply)) return;
    const { id, data } = reply.object;
    patch({ member: reply.object });

    const { releaseVersion: version } = context.getReleaseInfo();
    if (data.mobile_platform === PLATFORM && data.version === version) return;
    // Nobody waits for it; when it fails, the next show tries again.
    void context.app
      .run('member.update', { id, formData: { mobile_platform: PLATFORM, version } })
      .catch(() => {});
  }

  const goToSignIn = () => context.goToHref(LOGIN_PAGE);

  function openMenuPage({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) {
    // Until the profile is there, the phone knows whether somebody is signed in.
    if (state.ready ? state.member : context.getLoginSiteuserId()) openPage(eventData);
    else goToSignIn();
  }

  return {
    actions: {
      onCreateState,
      onShow: loadOnShow,
      loadMemberOrUpdate,
      func1: loadMemberOrUpdate,
      func8: goToSignIn,
      func9: openMenuPage,
      netOkToLoadData: loadOnShow,
    },
  };
}
