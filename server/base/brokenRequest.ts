import { type FastifyInstance } from 'fastify';

/** A request that is no proper request: answered with its HTTP status. */
export class BrokenRequest extends Error {
  constructor(
    readonly statusCode: number,
    message: string,
  ) {
    super(message);
  }
}

/** Whatever goes wrong is answered with the two fields that callers read; a fault of the server is logged too. */
export function answerErrors(app: FastifyInstance): void {
  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    const statusCode = error.statusCode ?? 500;
    if (statusCode >= 500) console.error(`${request.method} ${request.url.split('?')[0]}`, error);
    const message = statusCode < 500 ? error.message : '服务器错误';
    return reply.code(statusCode).send({ status: 'error', message });
  });
}
