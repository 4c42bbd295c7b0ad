import { type FastifyInstance } from 'fastify';
import WebSocket from 'ws';

/**
 * The app as Expo's dev server builds it while somebody writes it, under the addresses of the built one. Whatever
 * this server does not know is taken to be one of the files that Expo's page asks for.
 */
export function registerDevApp(app: FastifyInstance, devServer: string): void {
  app.setNotFoundHandler(async (request, reply) => {
    const answer = await fetch(devServer + request.url, {
      headers: { accept: request.headers.accept ?? '*/*' },
    });
    return reply
      .code(answer.status)
      .type(answer.headers.get('content-type') ?? 'text/plain')
      .header('Cache-Control', 'no-store')
      .send(Buffer.from(await answer.arrayBuffer()));
  });

  // Over these the page hears of changed files.
  for (const address of ['/hot', '/message']) {
    app.get(address, { websocket: true }, (page, request) => {
      const upstream = new WebSocket(devServer.replace('http', 'ws') + request.url);
      const early: string[] = [];
      page.on('message', (data: Buffer) => {
        if (upstream.readyState === WebSocket.OPEN) upstream.send(data.toString());
        else early.push(data.toString());
      });
      upstream.on('open', () => early.forEach((text) => upstream.send(text)));
      upstream.on('message', (data: Buffer) => page.send(data.toString()));
      page.on('close', () => upstream.close());
      for (const end of ['close', 'error']) upstream.on(end, () => page.close());
    });
  }
}
