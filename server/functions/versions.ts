import { type Caller, forAnyone, type Functions, listArguments } from '../base/registry';
import { face, listAnswer, type Version, versions } from '../records';

/** People open an app's release in a browser; a feeder's is a stored file. */
const addressOf = ({ type, file_path }: Version['data'], { origin, lang }: Caller) => ({
  file_path: type === 'APP' ? `${origin}${file_path}?lang=${encodeURIComponent(lang)}` : file_path,
});

export const versionFunctions = {
  /** Releases of the app, and of what runs in the feeders. */
  'version.list': forAnyone(listArguments, (args, caller) =>
    listAnswer(
      versions.all().map((version) => face(version, addressOf(version.data, caller))),
      args,
      { filters: ['data__type', 'data__ota_type'] },
    ),
  ),
} satisfies Functions;
