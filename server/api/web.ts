import fastifyStatic from '@fastify/static';
import { type FastifyInstance, type FastifyRequest } from 'fastify';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { settings } from '#/config/settings';

import { uploadFolder } from '../base/files';
import { serverSettings } from '../base/settings';
import { mediaTestPage, releasePage, richTextPage, termsPage } from './pages';

const appFolder = path.resolve(serverSettings.webFolder);
/** What the demo records point to. */
const mediaFolders = ['pictures', 'papers', 'clips', 'sounds'].map((kind) =>
  path.join(__dirname, '../media', kind),
);

/** A transparent picture of one pixel. */
const BEACON = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

/** The app's own, which its links name: the browser's may be another one. */
const languageOf = ({ query, headers }: FastifyRequest) =>
  String((query as { lang?: unknown }).lang || headers['accept-language'] || '');

/** Everything that a browser or a picture view loads by its address. */
export async function registerWeb(app: FastifyInstance): Promise<void> {
  // Pictures come with the processing that the app would like; they are sent as they are.
  await app.register(fastifyStatic, {
    root: [uploadFolder(), ...mediaFolders],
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
    reply.type('text/html; charset=utf-8').send(termsPage(request.query.type, languageOf(request))),
  );
  app.get(`/qapi/u/${settings.companyNickname}/release/view`, (request, reply) =>
    reply.type('text/html; charset=utf-8').send(releasePage(languageOf(request))),
  );
  app.get<{ Querystring: { mode?: string } }>('/qapi/fapp/ilexical', (request, reply) =>
    reply.type('text/html; charset=utf-8').send(richTextPage(request.query.mode)),
  );
  app.get('/qapi/fapp/media_test', (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(mediaTestPage),
  );
}

/** The app itself: its files, and its one page for every address that is a page of the app. */
export async function registerApp(app: FastifyInstance): Promise<void> {
  app.get('/app', (_request, reply) => reply.redirect('/app/'));
  await app.register(
    async (scope) => {
      await scope.register(fastifyStatic, {
        root: appFolder,
        decorateReply: false,
        preCompressed: true,
        // Names that carry a digest of their content stand for it for good; the page that names them may change.
        setHeaders: (reply, file) =>
          reply.header(
            'Cache-Control',
            /[.-][0-9a-f]{32}(@\dx)?\.\w+(\.br|\.gz)?$/.test(file)
              ? 'public, max-age=31536000, immutable'
              : 'no-cache',
          ),
      });
      scope.setNotFoundHandler(async (request, reply) => {
        const isPage = !path.extname(request.url.split('?')[0] ?? '');
        if (!isPage) return reply.code(404).send({ status: 'error', message: '没有这个文件' });
        const page = await readFile(path.join(appFolder, 'index.html')).catch(() => null);
        return page
          ? reply.type('text/html; charset=utf-8').header('Cache-Control', 'no-cache').send(page)
          : reply.code(503).send('The app has not been built: npm run build:web');
      });
    },
    { prefix: '/app' },
  );
}
