import { GUIDE_SHOWN } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';

import { type Action, type State } from './state';

/** How people who are not signed in are received. */
export function guideActions(context: PageContext<State>) {
  /** Newcomers see the start guide. Resolves with whether the user should sign in instead. */
  async function chooseStart({ state, commit }: Action): Promise<boolean> {
    const isKnown = Boolean(await context.getStorage(GUIDE_SHOWN));
    const isSignedIn = Boolean(context.getLoginSiteuserId());
    const showGuide = !isKnown && !isSignedIn;
    if (showGuide !== state.showGuide) commit('setState', { 'state.showGuide': showGuide });
    return isKnown && !isSignedIn;
  }

  async function checkStartGuide(action: Action) {
    // Where another page is in front, the user is signing in already, or reads what needs no user.
    if ((await chooseStart(action)) && context.isInFront()) await context.app.wxLogin();
  }

  function trackGuideStep({ commit }: Action, { data }: ActionPayload<{ detail: { current: number } }>) {
    commit('setState', { 'state.step': data.detail.current });
  }

  async function startExperience({ commit }: Action) {
    if (await context.app.wxLogin()) commit('setState', { 'state.showGuide': false });
  }

  return { chooseStart, checkStartGuide, trackGuideStep, startExperience };
}
