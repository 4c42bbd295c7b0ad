import { forAnyone, type Functions, listArguments } from '../base/registry';
import { face, listAnswer, type Version, versions } from '../records';

/** People open an app's release in a browser; a feeder's is a stored file. */
const addressOf = ({ type, file_path }: Version['data'], origin: string) => ({
  file_path: type === 'APP' ? origin + file_path : file_path,
});

export const versionFunctions: Functions = {
  /** Releases of the app, and of what runs in the feeders. */
  'version.list': forAnyone(listArguments, (args, { origin }) =>
    listAnswer(
      versions.all().map((version) => face(version, addressOf(version.data, origin))),
      args,
      { filters: ['data__type', 'data__ota_type'] },
    ),
  ),
};
