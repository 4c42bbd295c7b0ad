import { PRIVACY_TERM_URL } from '#/config/app';
import { type AppConfig, type Takes, type Version } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { inAppLanguage } from '#/services/stored';

const newestApp: Takes<'version.list'> = {
  limit: 1,
  offset: 0,
  filters: { data__type: 'APP' },
  order_by: ['-data__order__float'],
};

/** The newest release of the app; null when there is none, undefined when it can't be asked for. */
export async function newestRelease<S>(context: PageContext<S>): Promise<Version | null | undefined> {
  const reply = await pageActions(context).request('version.list', newestApp);
  return reply.status === 'error' ? undefined : (reply.objects[0] ?? null);
}

export const privacyAddress = (config: AppConfig | null) =>
  config?.data.private_link || inAppLanguage(PRIVACY_TERM_URL);
