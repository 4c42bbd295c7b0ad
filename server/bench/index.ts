/*
 * Wires the bench into a Fastify app: its page and bundled script, the calls for feeders, radio,
 * maker and payments, and the link to the open pages. Events go to a page over one long-lived
 * stream. An order travels the same way, and the page answers it by a POST to `/bench/orders/:id`,
 * which lets the waiting call finish. Inbox, feeders, radio and letters are compared with what was
 * last told, on a timer while a page is open and after POSTs below `/bench/`, and are sent again
 * when they differ.
 */
import { build } from 'esbuild';
import { type FastifyInstance } from 'fastify';
import { readFile } from 'node:fs/promises';
import path from 'node:path';

import { permissionGroups } from '#/platform/permissionGroups';

import { translationsFor } from '../api/translations';
import { issueConsentCode } from '../api/wechat';
import { wechatUsers } from '../api/wechatUsers';
import { BrokenRequest } from '../base/brokenRequest';
import { serverSettings } from '../base/settings';
import { type FeederControls } from '../feeder/controls';
import { type FeederRadio } from '../feeder/provisioning';
import { type MakerDesk } from '../maker/desk';
import { type PaymentDesk } from '../shop/payments';
import { drawCode } from './codes';
import { type OrderAnswer, type PhoneAction, type PhoneActions } from './actions';
import { registerFeeders } from './feeders';
import { registerMaker } from './maker';
import { registerPayments } from './payments';
import { createPhones } from './phones';
import { lookAround, registerRadio } from './radio';

/** A text message that the server has sent. */
export interface InboxEntry {
  mobile: string;
  code: string;
  /** ISO time at which it was sent. */
  sent: string;
}

export interface BenchDeps {
  /** Latest first. */
  inbox(): InboxEntry[];
  feeders: FeederControls;
  radio: FeederRadio;
  maker: MakerDesk;
  payments: PaymentDesk;
}

/**
 * Bounds how long an open page waits for a change that no bench call has caused.
 */
const LOOK_AGAIN_MS = 1000;

const pageFolder = path.join(__dirname, 'page');
const pictureFolder = path.join(__dirname, '../../assets/images');

const text = { type: 'string' };
const flag = { type: 'boolean' };
/**
 * Each key becomes the last part of a route, and its value the schema of the body. `look` is left
 * out because it has no fields and is served by a GET of its own.
 */
const actions: Record<Exclude<PhoneAction, 'look'>, object> = {
  press: { properties: { key: { enum: ['back', 'home', 'return'] } }, required: ['key'] },
  set: {
    properties: {
      network: { enum: ['wifi', 'cellular', 'none'] },
      ssid: text,
      bluetooth: flag,
      wechat: flag,
      alipay: flag,
      wechatUser: { enum: wechatUsers.map(({ openid }) => openid) },
      permissions: {
        type: 'object',
        propertyNames: { enum: Object.keys(permissionGroups) },
        additionalProperties: { enum: ['granted', 'denied'] },
      },
    },
    minProperties: 1,
  },
  notify: {
    properties: { title: text, content: text, link: text, video: text },
    required: ['title', 'content'],
  },
  hold: { properties: { code: text }, required: ['code'] },
  notification: { properties: { action: { enum: ['open', 'clear'] } }, required: ['action'] },
  answer: { properties: { button: text }, required: ['button'] },
};

/** Serves the page with the phone at "/", and every control of it under "/bench/". */
export function registerBench(app: FastifyInstance, deps: BenchDeps): void {
  registerPage(app);
  registerFeeders(app, deps.feeders);
  registerRadio(app, deps.radio);
  registerMaker(app, deps.maker);
  registerPayments(app, deps.payments);
  // Each key is the name of the event that carries its value to the pages. `feeders.list` and
  // `maker.letters` are handed over without their objects, so neither may rely on `this`.
  registerPhones(app, {
    inbox: deps.inbox,
    feeders: deps.feeders.list,
    radio: () => lookAround(deps.radio),
    letters: deps.maker.letters,
  });

  app.get('/bench/inbox', () => deps.inbox());

  app.get<{ Querystring: { text: string } }>(
    '/bench/code.svg',
    { schema: { querystring: { type: 'object', properties: { text }, required: ['text'] } } },
    async ({ query }, reply) => reply.type('image/svg+xml').send(await drawCode(query.text)),
  );

  app.post<{ Params: { openid: string } }>('/bench/wechat-users/:openid/consent', ({ params }) => {
    const code = issueConsentCode(params.openid);
    if (!code) throw new BrokenRequest(404, `No WeChat user "${params.openid}".`);
    return { code };
  });
}

function registerPage(app: FastifyInstance): void {
  // Holds the promise and not the bytes, so requests that come while the script is being built
  // share one build.
  let script: Promise<Uint8Array> | undefined;
  const bundle = async () => {
    // `define` puts source text in the place of each name, hence the JSON, which turns a string
    // into a quoted literal. With `write: false` the result stays in memory, as the single entry
    // of `outputFiles`.
    const { outputFiles } = await build({
      entryPoints: [path.join(pageFolder, 'main.ts')],
      bundle: true,
      format: 'esm',
      target: 'es2022',
      define: {
        ENGLISH: JSON.stringify(translationsFor('en')),
        RELOADS_APP: JSON.stringify(serverSettings.reloadsApp),
        DEMO_PASSWORD: JSON.stringify(serverSettings.demoPassword),
      },
      write: false,
    });
    return outputFiles[0]!.contents;
  };

  app.get('/', async (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(await readFile(path.join(pageFolder, 'index.html'))),
  );
  app.get('/bench/page.css', async (_request, reply) =>
    reply.type('text/css; charset=utf-8').send(await readFile(path.join(pageFolder, 'page.css'))),
  );
  // The script is built at the first request and then kept until the server restarts, whereas the
  // HTML and CSS are read from disk each time.
  app.get('/bench/page.js', async (_request, reply) =>
    reply.type('text/javascript; charset=utf-8').send(Buffer.from(await (script ??= bundle()))),
  );
  for (const picture of ['launcher.png', 'splash.png']) {
    app.get(`/bench/${picture}`, async (_request, reply) =>
      reply.type('image/png').send(await readFile(path.join(pictureFolder, picture))),
    );
  }
}

/** The open pages hear of orders for their phones, and of whatever changes around them: each event by its name. */
function registerPhones(app: FastifyInstance, surroundings: Record<string, () => unknown>): void {
  const phones = createPhones();
  // The JSON last told under each event name, shared by all pages.
  const shown = new Map<string, string>();
  let timer: NodeJS.Timeout | undefined;
  const endings = new Set<() => void>();

  function showChanges(): void {
    for (const [event, look] of Object.entries(surroundings)) {
      const data = look();
      const text = JSON.stringify(data);
      // Comparing text means that a fresh object with the same content is no change.
      if (text !== shown.get(event)) phones.tellAll(event, data);
      shown.set(event, text);
    }
  }

  // Whoever has changed something by a call finds that the phones know of it.
  app.addHook('onSend', async ({ method, url }) => {
    // This hook runs before the answer leaves, so the events are written before the caller hears
    // that its POST is done. GETs are passed over, as they change nothing here.
    if (method === 'POST' && url.startsWith('/bench/')) showChanges();
  });

  app.get<{ Querystring: { phone: string } }>(
    '/bench/events',
    { schema: { querystring: { type: 'object', properties: { phone: text }, required: ['phone'] } } },
    (request, reply) => {
      // Takes the response out of Fastify's hands; otherwise it would send an answer of its own
      // when the handler returns.
      reply.hijack();
      const stream = reply.raw;
      stream.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
      const send = (event: string, data: unknown) =>
        void stream.write(`event: ${event}\ndata: ${JSON.stringify(data)}\n\n`);
      // Opening the phone and sending the first state happen without a pause between them, so no
      // change can slip through in the middle.
      const close = phones.open(request.query.phone, send);
      const end = () => void stream.end();
      endings.add(end);
      // A new page knows nothing yet, so it gets everything, whatever `shown` says.
      for (const [event, look] of Object.entries(surroundings)) send(event, look());
      // One timer serves all pages: the first to open starts it, and later ones find it running.
      timer ??= setInterval(showChanges, LOOK_AGAIN_MS);
      // Comes both when the page goes away and when the server ends the stream, so all cleaning up
      // is done here.
      stream.on('close', () => {
        endings.delete(end);
        close();
        if (!phones.isEmpty()) return;
        clearInterval(timer);
        // Without this, `??=` would find the old timer and not start another for the next page.
        timer = undefined;
      });
    },
  );
  // An event stream doesn't end by itself, so it is ended before the server starts waiting for its
  // connections to close.
  app.addHook('preClose', async () => endings.forEach((end) => end()));

  app.post<{ Params: { id: string }; Body: OrderAnswer }>('/bench/orders/:id', ({ params, body }) => {
    phones.settle(params.id, body);
    return {};
  });

  // With no page open there is nobody to ask, so the answer is an empty list without a call to
  // `run`.
  app.get('/bench/phones', () => (phones.isEmpty() ? [] : phones.run('all', 'look', {})));
  // The phone's name goes to `run` as it is, so `/bench/phones/all/press` presses the key on every
  // open phone.
  for (const [action, body] of Object.entries(actions)) {
    app.post<{ Params: { phone: string }; Body: PhoneActions[PhoneAction] }>(
      `/bench/phones/:phone/${action}`,
      { schema: { body: { type: 'object', ...body } } },
      (request) => phones.run(request.params.phone, action as PhoneAction, request.body),
    );
  }
}
