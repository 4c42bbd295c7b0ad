import { type FastifyInstance, type FastifyRequest } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';

/** A number is nobody's name: phones call this machine by its address, an emulator calls it 10.0.2.2. */
const ownNames = /^(localhost|[\d.]+|\[[\da-f:.]+\])$/;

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
    const { headers, hostname, method, routeOptions } = request;
    // By the route: an address can be written in many ways.
    const isBench = routeOptions.url?.startsWith('/bench/');
    const isShown = (method === 'GET' || method === 'HEAD') && !headers.upgrade && !isBench;
    if (!ownNames.test(hostname) || (!isShown && isForeign(request)))
      throw new BrokenRequest(403, '请从本机地址访问');
  });
}
