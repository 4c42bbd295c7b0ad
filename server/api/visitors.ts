import { type FastifyInstance, type FastifyRequest } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';
import { serverSettings } from '../base/settings';

/** A number is nobody's name: an emulator calls this machine 10.0.2.2. */
const ownNames = /^(localhost|[\d.]+|\[::1\])$/;

/** Nobody but this machine reaches the server, so no other name can be meant for it. */
const isForThisMachine = /^(localhost|127\.[\d.]+|::1)$/.test(serverSettings.host);

/** Whether another site's page has sent this; requests from outside a browser have none of these headers. */
function isForeign({ headers, host }: FastifyRequest): boolean {
  const site = headers['sec-fetch-site'] ?? 'none';
  const { origin } = headers;
  return (
    (site !== 'same-origin' && site !== 'none') || (!!origin && origin.replace(/^\w+:\/\//, '') !== host)
  );
}

/**
 * Keeps other sites out that are open in this machine's browser. Such a site can point its own name at this server,
 * and would read the verification codes; and it can send something, or open a socket, without ever seeing the answer.
 * It may only show what this server shows to everybody.
 */
export function refuseForeignSites(app: FastifyInstance): void {
  app.addHook('onRequest', async (request) => {
    const { headers, hostname, method, url } = request;
    const isOwnName = !isForThisMachine || ownNames.test(hostname);
    const isShown = (method === 'GET' || method === 'HEAD') && !headers.upgrade && !url.startsWith('/bench/');
    if (!isOwnName || (!isShown && isForeign(request))) throw new BrokenRequest(403, '请从本机地址访问');
  });
}
