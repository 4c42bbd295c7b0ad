import { type PageContext } from './context';
import { pageActions, type ShowPayload } from './pageActions';

/**
 * Resolves to whether a user is signed in. Otherwise opens the sign-in page; if the user comes back without signing in,
 * leaves this page too.
 */
export function signInGate<S>(context: PageContext<S>) {
  const { goBack } = pageActions(context);
  return async ({ onShowType }: ShowPayload): Promise<boolean> => {
    if (onShowType !== 'focus' || context.getLoginSiteuserId()) return context.app.wxLogin();
    goBack();
    return false;
  };
}
