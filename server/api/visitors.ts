import { type FastifyInstance } from 'fastify';

import { BrokenRequest } from '../base/brokenRequest';
import { serverSettings } from '../base/settings';

/** A number is nobody's name: an emulator calls this machine 10.0.2.2. */
const ownNames = /^(localhost|[\d.]+|\[::1\])$/;

/**
 * Keeps other sites out that are open in this machine's browser. Such a site can point its own name at this server,
 * and would read the verification codes; and it can send a request to the bench without ever seeing the answer.
 */
export function refuseForeignSites(app: FastifyInstance): void {
  app.addHook('onRequest', async ({ headers, hostname, url }) => {
    const isOwnName = serverSettings.host !== 'localhost' || ownNames.test(hostname);
    const sender = headers['sec-fetch-site'] ?? 'none';
    const isOwnPage = !url.startsWith('/bench/') || sender === 'same-origin' || sender === 'none';
    if (!isOwnName || !isOwnPage) throw new BrokenRequest(403, '请从本机地址访问');
  });
}
