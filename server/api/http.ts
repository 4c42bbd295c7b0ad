/*
 * Sets up the routes that the app calls and turns each raw request into a call of an operation or
 * an object store. Bodies arrive undecoded as a Buffer, since one catch-all parser reads every
 * content type. The operation route then deciphers a POST's arguments, while the upload routes
 * split theirs into form parts. The headers become a Phone, which is handed to the operation and
 * looked at once more after the answer.
 */
import { type FastifyInstance, type FastifyRequest } from 'fastify';
import { type IncomingMessage } from 'node:http';

import { settings } from '#/config/settings';
import { decipher } from '#/kit/cipher';

import { BrokenRequest } from '../base/brokenRequest';
import { storedFileAnswer } from '../base/files';
import { answer, isRecord } from '../base/registry';
import { identify, type Phone } from './installations';
import { readForm } from './multipart';
import { operations } from './operations';
import { MAX_FILE_BYTES, receiveForm, receiveMinio, type SignedStore } from './stores';

const MAX_BODY_BYTES = 1_000_000;
const BODY_PREFIX = 'quorvia://';

const originOf = (request: FastifyRequest) => `${request.protocol}://${request.host}`;

/**
 * A header that is absent, or that Node gives as a list, becomes an empty string. For the token
 * that means "none" rather than "bad".
 */
const headerOf = (request: FastifyRequest, name: string) => {
  const value = request.headers[name];
  return typeof value === 'string' ? value : '';
};

const phoneOf = (request: FastifyRequest): Phone =>
  identify({
    installationId: headerOf(request, 'x-app-install-id'),
    token: headerOf(request, 'x-app-token'),
    lang: headerOf(request, 'x-quorvia-lang'),
    query: request.query as Record<string, unknown>,
    origin: originOf(request),
  });

/** The enciphered arguments of a POST. */
function argumentsOf(body: Buffer | undefined, timestamp: string): Record<string, unknown> {
  const text = body?.toString() ?? '';
  // A wrong prefix, a failing decipher, broken JSON and a value that is no record all end in the
  // one 400 below. The last of these throws nothing and simply falls through.
  try {
    if (!text.startsWith(BODY_PREFIX)) throw new Error('no enciphered body');
    // The key contains the x-request-timestamp header, so a body can be read only with the very
    // timestamp it was enciphered with.
    const plain = decipher(text.slice(BODY_PREFIX.length), `${settings.bodyKey}:${timestamp}`);
    const args: unknown = JSON.parse(plain);
    if (isRecord(args)) return args;
  } catch {
    // Answered below, whatever was wrong with it.
  }
  throw new BrokenRequest(400, '请求内容无法解读');
}

/**
 * Reads a whole body. One that is too large is heard out and thrown away, as a phone that is still sending would
 * not read the refusal.
 */
async function readBody(stream: AsyncIterable<Buffer>, limit: number): Promise<Buffer> {
  let chunks: Buffer[] = [];
  let length = 0;
  try {
    for await (const chunk of stream) {
      // The length goes on counting after the chunks are dropped, so nothing is kept again once
      // the limit is passed. With a limit of 1,000,000, chunks of 990,000 and 20,000 bytes make
      // 1,010,000: the first is let go and later ones are only counted. Exactly 1,000,000 still
      // passes.
      length += chunk.length;
      if (length <= limit) chunks.push(chunk);
      else chunks = [];
    }
  } catch {
    throw new BrokenRequest(400, '请求中断');
  }
  if (length > limit) throw new BrokenRequest(413, '请求内容过大');
  return Buffer.concat(chunks);
}

const formOf = (request: FastifyRequest) =>
  readForm(headerOf(request, 'content-type'), request.body as Buffer);

/** The request API and the object stores: everything that the app's own code calls. */
export function registerApi(app: FastifyInstance): void {
  // Fastify prefers a parser for a specific type to the catch-all, so its own JSON and text
  // parsers have to go first. Otherwise such bodies would not reach the handlers as a Buffer.
  app.removeAllContentTypeParsers();
  app.addContentTypeParser('*', (request: FastifyRequest, payload: IncomingMessage) =>
    readBody(
      payload,
      headerOf(request, 'content-type').startsWith('multipart/') ? MAX_FILE_BYTES : MAX_BODY_BYTES,
    ),
  );

  app.route<{ Params: { group: string; action: string } }>({
    method: ['GET', 'POST'],
    url: '/qapi/:group/:action',
    async handler(request, reply) {
      // A POST to /qapi/zolapp/launch gives "post/zolapp/launch". As the method is part of the
      // key, a GET to the same address finds no operation and gets a 404.
      const path = `${request.method.toLowerCase()}/${request.params.group}/${request.params.action}`;
      const operation = operations.get(path);
      if (!operation) throw new BrokenRequest(404, `没有接口 ${path}`);
      const phone = phoneOf(request);
      const args =
        request.method === 'GET'
          ? phone.query
          : argumentsOf(request.body as Buffer | undefined, headerOf(request, 'x-request-timestamp'));
      const result = await answer(operation, args, phone, path);
      // Has to be read after the answer, because operations such as bind_mobile set it while they
      // run.
      if (phone.hasOldRecords) reply.header('X-App-Need-Refresh-Token', 'true');
      return result;
    },
  });

  for (const store of ['cos', 'aliyun_oss', 'qiniu'] satisfies SignedStore[]) {
    app.post(`/upload/${store}`, async (request) => {
      const file = receiveForm(store, formOf(request));
      return { hash: file.uuid, key: file.data.key, object: storedFileAnswer(file, originOf(request)) };
    });
  }
  app.post(`/qapi/u/${settings.companyNickname}/minio/upload`, async (request) => ({
    object: storedFileAnswer(receiveMinio(formOf(request)), originOf(request)),
  }));
}
