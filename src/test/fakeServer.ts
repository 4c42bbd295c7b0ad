import { settings } from '#/config/settings';
import { decipher } from '#/kit/cipher';

interface ServerRequest {
  /** Address below the root, query included. */
  path: string;
  method: string;
  headers: Record<string, string>;
  /** The deciphered body. */
  kwargs?: Record<string, unknown>;
}

interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** JSON unless it is a text. */
  body: unknown;
}

type Handler = (request: ServerRequest) => Answer | Promise<Answer>;

/** Puts a server in place of the network: each handler serves the paths that begin with its name. */
export function fakeServer(handlers: Record<string, Handler>): ServerRequest[] {
  const requests: ServerRequest[] = [];

  globalThis.fetch = (async (
    url: string,
    { method = 'GET', headers = {}, body, signal }: RequestInit = {},
  ) => {
    const sent = headers as Record<string, string>;
    const passphrase = `${settings.bodyKey}:${sent['X-Request-Timestamp']}`;
    const path = url.slice(url.indexOf('/', 'https://'.length));
    const request: ServerRequest = { path, method, headers: sent };
    if (body) {
      const plain = decipher((body as string).replace('quorvia://', ''), passphrase);
      request.kwargs = JSON.parse(plain) as Record<string, unknown>;
    }
    requests.push(request);

    const name = Object.keys(handlers).find((prefix) => path.startsWith(prefix));
    if (!name) throw new TypeError('Failed to fetch');
    const isGivenUp = new Promise<never>((_, reject) =>
      signal?.addEventListener('abort', () => reject(new Error('aborted'))),
    );
    const answer = await Promise.race([handlers[name]!(request), isGivenUp]);
    const text = typeof answer.body === 'string' ? answer.body : JSON.stringify(answer.body);
    const status = answer.status ?? 200;
    return {
      ok: status < 300,
      status,
      headers: new Map(Object.entries(answer.headers ?? {})),
      json: async () => JSON.parse(text) as unknown,
    };
  }) as unknown as typeof fetch;

  return requests;
}

type Kwargs = Record<string, unknown>;

/** Handlers for the cloud functions of these names; one that is missing can't be called. */
export const cloudFunctions = (
  functions: Record<string, (kwargs: Kwargs) => unknown>,
): Record<string, Handler> => ({
  '/qapi/ccode/run_ccode': ({ kwargs }) => {
    const { action, kwargs: values } = kwargs as { action: string; kwargs: Kwargs };
    const run = functions[action];
    return { body: run ? { status: 'success', result: run(values) } : { status: 'error', message: action } };
  },
});
