/*
 * Runs cloud functions by name and admits a phone's websocket. Both run operations end in the same
 * helper, which looks the action up in a table of its own, apart from the request paths, and wraps
 * the answer with an empty log.
 */
import { BrokenRequest } from '../../base/brokenRequest';
import { answer, BadArgument, type Group, maybe, record, Refusal, refusals, text } from '../../base/registry';
import { admitSocket } from '../../base/socket';
import { functions } from '../../functions';
import { type Phone } from '../installations';
import { forPhones } from '../phones';

/** A refusal stands inside `result`; only what no user should read stands outside. */
async function run(action: string, kwargs: Readonly<Record<string, unknown>> = {}, phone: Phone) {
  const operation = functions.get(action);
  if (!operation) throw new BrokenRequest(404, `没有云函数 ${action}`);
  return { result: await answer(operation, kwargs, phone, action), logs: [] };
}

export const ccode: Group = {
  'post/ccode/run_ccode': forPhones({ action: text, kwargs: maybe(record) }, ({ action, kwargs }, phone) =>
    run(action, kwargs, phone),
  ),
  'post/ccode/run_ccode_union': forPhones(
    { papp_slug: text, action: text, kwargs: maybe(record) },
    ({ papp_slug, action, kwargs }, phone) => {
      if (papp_slug !== 'kestrino') throw new BrokenRequest(404, `没有应用 ${papp_slug}`);
      return run(action, kwargs, phone);
    },
  ),
  'post/ccode/create_websocket_session': forPhones({}, (_, phone) => {
    // There is no installation here when its id is unknown, or when somebody is signed in on it
    // and the token does not prove the phone.
    if (!phone.installation) throw new Refusal(refusals.signedOut);
    // The id comes twice, in the query and in the header, and the two must agree before the socket
    // is admitted.
    if (phone.query.connection_uuid !== phone.installationId) throw new BadArgument(['connection_uuid']);
    admitSocket(phone.installationId);
  }),
};
