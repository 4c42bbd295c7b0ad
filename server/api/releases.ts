import { settings } from '#/config/settings';
import { compareVersions } from '#/records';

import { type Version, versions } from '../records';

export const newestRelease = (): Version | undefined =>
  versions.all(({ data }) => data.type === 'APP').sort((one, other) => other.data.order - one.data.order)[0];

/** The newest version of the app, when it is newer than the one that runs. */
export function newerRelease(): string | undefined {
  const code = newestRelease()?.data.code;
  return code && compareVersions(code, settings.releaseVersion) > 0 ? code : undefined;
}
