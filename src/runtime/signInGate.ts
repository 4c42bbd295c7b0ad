import { type PageContext } from './context';
import { pageActions, type ShowPayload } from './pageActions';

/** Tells whether somebody is signed in. Others are sent to the sign-in page, and whoever returns without leaves this one too. */
export function signInGate<S>(context: PageContext<S>) {
  const { goBack } = pageActions(context);
  return async ({ onShowType }: ShowPayload): Promise<boolean> => {
    if (onShowType !== 'focus' || context.getLoginSiteuserId()) return context.app.wxLogin();
    goBack();
    return false;
  };
}
