import { GUIDE_SHOWN } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';

import { type Action, type State } from './state';

/** How people who are not signed in are received. */
export function guideActions(context: PageContext<State>) {
  /** Newcomers see the start guide. Resolves with whether the user should sign in instead. */
  async function chooseStart({ state, patch }: Action): Promise<boolean> {
    const isKnown = Boolean(await context.getStorage(GUIDE_SHOWN));
    const isSignedIn = Boolean(context.getLoginSiteuserId());
    const showGuide = !isKnown && !isSignedIn;
    if (showGuide !== state.showGuide) patch({ showGuide });
    return isKnown && !isSignedIn;
  }

  async function checkStartGuide(action: Action) {
    // Where another page is in front, the user is signing in already, or reads what needs no user.
    if ((await chooseStart(action)) && context.isInFront()) await context.app.wxLogin();
  }

  function trackGuideStep({ patch }: Action, { data }: ActionPayload<{ detail: { current: number } }>) {
    patch({ step: data.detail.current });
  }

  async function startExperience({ patch }: Action) {
    if (await context.app.wxLogin()) patch({ showGuide: false });
  }

  return { chooseStart, checkStartGuide, trackGuideStep, startExperience };
}
