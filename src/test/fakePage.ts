import { settings } from '#/config/settings';
import { type FunctionName } from '#/records';
import { PageContext } from '#/runtime/context';
import { type ShowPayload } from '#/runtime/pageActions';
import { completeDefinition } from '#/runtime/pageDefinition';
import { type ActionFunction } from '#/runtime/store';
import { setInstallation, setQstoreState } from '#/services/stored';

import { fakeNavigation } from './fakeNavigation';

type Factory<S, Actions> = (context: PageContext<S>) => { actions: Actions };

/** For `beforeEach`: somebody is signed in, and what the app logs stays out of the test's output. */
export function signInUser(): void {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  jest.spyOn(console, 'error').mockImplementation(() => {});
  setInstallation({ installation_id: 'a', company_id: settings.companyId, siteuser_token: 't' });
  setQstoreState({ siteuser: { id: 7 } });
}

/** A page's actions without its screen, and all that its user would notice of them. */
export function fakePage<S extends object, Actions extends Record<string, ActionFunction<S>>>(
  workflowStoreOptionsFactory: Factory<S, Actions>,
  query = {},
) {
  const context = new PageContext<S>(completeDefinition());
  const navigation = fakeNavigation();
  context._setNavigation(navigation);
  context.query = query;
  context._buildPivoraComponent({ workflowStoreOptions: workflowStoreOptionsFactory(context) });

  const opened: string[] = [];
  context.goToHref = (href) => void opened.push(href);
  const messages: string[] = [];
  context.messageBox = { toastPopUp: (text) => void messages.push(text), popUp: async () => true };
  context.showToast = ({ title }) => {
    messages.push(title);
    return { errMsg: 'showToast:ok' };
  };
  context.showModal = async ({ content = '' }) => {
    messages.push(content);
    return { errMsg: 'showModal:ok', confirm: true, cancel: false };
  };

  /** The next answer of this cloud function is that of now, but it only comes when the returned function is called. */
  function delay(name: FunctionName): () => void {
    let deliver!: () => void;
    const isDue = new Promise<void>((resolve) => (deliver = resolve));
    const ask = context.app.run;
    context.app.run = (async (...call: Parameters<typeof ask>) => {
      const isIt = call[0] === name;
      if (isIt) context.app.run = ask;
      const reply = await ask(...call);
      if (isIt) await isDue;
      return reply;
    }) as typeof ask;
    return deliver;
  }

  return {
    context,
    navigation,
    delay,
    state: context.store.state,
    /** Links of the pages that it opened. */
    opened,
    /** Toasts and dialogs; each dialog was answered with its main button. */
    messages,
    /** What a control does: `data` is what it reports, `eventData` what the screen bound to it. */
    run: (
      action: keyof Actions & string,
      { data, eventData }: { data?: unknown; eventData?: unknown } = {},
    ) => context.store.dispatch(action, { context: { eventData }, data }),
    /** The page comes into view: at first, from another page ("focus"), or with the whole app ("active"). */
    show: (onShowType: ShowPayload['onShowType'] = 'init') =>
      context.store.dispatch('onShow', { onShowType }),
  };
}
