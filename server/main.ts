import websocket from '@fastify/websocket';
import fastify, { type FastifyInstance } from 'fastify';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { answerErrors, BrokenRequest } from './api/brokenRequest';
import { inbox } from './api/codes';
import { registerDevApp } from './api/devApp';
import { uploadFolder } from './api/files';
import { registerApi } from './api/http';
import { replaceAllTokens } from './api/installations';
import { registerSocket } from './api/socket';
import { refuseForeignSites } from './api/visitors';
import { registerApp, registerWeb } from './api/web';
import { registerBench } from './bench';
import { feederControls, feederRadio, startFeeders } from './feeder';
import { startBroker } from './feeder/broker';
import { registerLive } from './feeder/camera';
import { startMemos } from './memos';
import { registerVoice } from './feeder/voice';
import { FolderInUse, store } from './records';
import { seed } from './seed';
import { paymentDesk } from './payments';
import { serverSettings } from './settings';
import { makerDesk } from './support';

/** Where the app looks for it. */
const BROKER_PORT = 8083;

/** Counts up whenever the records of earlier servers will no longer do; then the demo world begins anew. */
const RECORDS = '3';

function isFromEarlierServer(folder: string): boolean {
  const file = path.join(folder, 'version');
  const isPresent = existsSync(file) && readFileSync(file, 'utf8') === RECORDS;
  if (existsSync(path.join(folder, 'records.jsonl')) && !isPresent)
    console.log(`The records of an earlier version are kept in ${folder}/records.jsonl.old`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(file, RECORDS);
  return !isPresent;
}

async function start(): Promise<FastifyInstance> {
  const { dataFolder, port, host } = serverSettings;
  const fresh = process.argv.includes('--fresh') || isFromEarlierServer(dataFolder);
  const hadRecords = await store.open(dataFolder, { fresh });
  if (fresh) rmSync(uploadFolder(), { recursive: true, force: true });
  if (!hadRecords) store.transaction(seed);
  const stopFeeders = startFeeders();
  const stopMemos = startMemos();
  const broker = serverSettings.audioChannel === 'mqtt' ? await startBroker(BROKER_PORT, host) : undefined;

  // Neither a body that never ends nor a frame without end may hold the server up.
  const app = fastify({ forceCloseConnections: true, requestTimeout: 300_000 });
  answerErrors(app);
  refuseForeignSites(app);
  app.addHook('onClose', async () => {
    stopFeeders();
    stopMemos();
    broker?.close();
    await store.close();
  });
  await app.register(websocket, { options: { maxPayload: 1_000_000 } });
  await app.register(async (scope) => registerApi(scope));
  await app.register(async (scope) => registerSocket(scope));
  registerLive(app);
  registerVoice(app);
  await app.register(registerWeb);
  if (serverSettings.appDevServer) registerDevApp(app, serverSettings.appDevServer);
  else {
    await app.register(registerApp);
    app.setNotFoundHandler(() => {
      throw new BrokenRequest(404, '没有这个地址');
    });
  }
  app.post('/bench/tokens/replace', async () => {
    replaceAllTokens();
    return {};
  });
  registerBench(app, {
    inbox,
    feeders: feederControls,
    radio: feederRadio,
    maker: makerDesk,
    payments: paymentDesk,
  });

  await app.listen({ port, host });
  return app;
}

start().then(
  (app) => {
    // Who started it with a channel, as tests do, takes it along.
    process.once('disconnect', () => process.exit());
    const address = app.server.address();
    const port = typeof address === 'object' ? address?.port : serverSettings.port;
    console.log(`Drowsel is at http://localhost:${port}/`);
    for (const signal of ['SIGINT', 'SIGTERM'] as const)
      process.once(signal, () => void app.close().then(() => process.exit(0)));
  },
  (error: NodeJS.ErrnoException) => {
    if (error.code === 'EADDRINUSE')
      console.error(`Port ${serverSettings.port} is taken; choose another with PORT=…`);
    else console.error(error instanceof FolderInUse ? error.message : error);
    process.exit(1);
  },
);
