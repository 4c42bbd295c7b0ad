import { face, listAnswer, type Version, versions } from '../records';
import { forAnyone, type Group, listArguments } from './registry';

/** People open an app's release in a browser; a feeder's is a stored file. */
const addressOf = ({ type, file_path }: Version['data'], origin: string) =>
  type === 'APP' ? { file_path: origin + file_path } : {};

export const versionFunctions: Group = {
  /** Releases of the app, and of what runs in the feeders. */
  'version.list': forAnyone(listArguments, (args, { origin }) =>
    listAnswer(
      versions.all().map((version) => face(version, addressOf(version.data, origin))),
      args,
      { filters: ['data__type', 'data__ota_type'] },
    ),
  ),
};
