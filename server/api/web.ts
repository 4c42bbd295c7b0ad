import fastifyStatic from '@fastify/static';
import { type FastifyInstance } from 'fastify';
import { existsSync } from 'node:fs';
import path from 'node:path';

import { settings } from '#/config/settings';

import { uploadFolder } from './files';
import { releasePage, richTextPage, termsPage } from './pages';

const projectFolder = path.resolve(__dirname, '../..');
const appFolder = path.join(projectFolder, 'dist/web');
const pictureFolder = path.join(projectFolder, 'server/media/pictures');

/** A transparent picture of one pixel. */
const BEACON = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** Everything that a browser or a picture view loads by its address. */
export async function registerWeb(app: FastifyInstance): Promise<void> {
  // Pictures come with the processing that the app would like; they are sent as they are.
  await app.register(fastifyStatic, {
    root: [uploadFolder(), pictureFolder],
    prefix: '/cdn/',
    index: false,
    maxAge: '1h',
    setHeaders(reply) {
      // A file that somebody uploaded must not run as a page of this server.
      reply.header('Content-Security-Policy', "default-src 'none'; style-src 'unsafe-inline'; sandbox");
      reply.header('X-Content-Type-Options', 'nosniff');
    },
  });
  app.get<{ Params: { size: string; '*': string } }>('/cdn/crop/1/:color/:size/*', (request, reply) =>
    reply.sendFile(request.params['*']),
  );
  app.get<{ Querystring: { uri?: string } }>('/qapi/oss/get_public_url', (request, reply) => {
    const key = /^oss:\/\/[a-z_]+\/([^?]+)/.exec(request.query.uri ?? '')?.[1];
    return key ? reply.sendFile(key) : reply.callNotFound();
  });

  app.get('/brevintal.gif', (_request, reply) =>
    reply.type('image/gif').header('Cache-Control', 'no-store').send(BEACON),
  );
  app.get<{ Querystring: { type?: string } }>('/app-terms/detail.html', (request, reply) =>
    reply.type('text/html; charset=utf-8').send(termsPage(request.query.type)),
  );
  app.get(`/qapi/u/${settings.companyNickname}/release/view`, (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(releasePage()),
  );
  app.get('/qapi/fapp/ilexical', (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(richTextPage),
  );
}

/** The app itself: its files, and its one page for every address that is a page of the app. */
export async function registerApp(app: FastifyInstance): Promise<void> {
  app.get('/app', (_request, reply) => reply.redirect('/app/'));
  if (!existsSync(appFolder)) {
    app.get('/app/*', (_request, reply) =>
      reply.code(503).type('text/plain; charset=utf-8').send('The app has not been built: npm run build:web'),
    );
    return;
  }
  await app.register(fastifyStatic, {
    root: appFolder,
    prefix: '/app/',
    decorateReply: false,
    // Files whose names change with their content are kept for good, the page that names them never.
    setHeaders(reply, file) {
      const isForGood = /-[0-9a-f]{32}\.\w+$|\.[0-9a-f]{32}\.\w+$/.test(file);
      reply.header('Cache-Control', isForGood ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}
