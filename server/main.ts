import websocket from '@fastify/websocket';
import fastify, { type FastifyInstance } from 'fastify';
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import path from 'node:path';

import { inbox } from './api/codes';
import { registerDevApp } from './api/devApp';
import { registerApi } from './api/http';
import { replaceAllTokens } from './api/installations';
import { refuseForeignSites } from './api/visitors';
import { registerApp, registerWeb } from './api/web';
import { answerErrors, BrokenRequest } from './base/brokenRequest';
import { dropUnfinished, uploadFolder } from './base/files';
import { RECORDS, serverSettings } from './base/settings';
import { registerBench } from './bench';
import { startBroker } from './feeder/broker';
import { registerLive } from './feeder/camera';
import { finishRecordings } from './feeder/camera/recording';
import { feederControls } from './feeder/controls';
import { startFeeders } from './feeder/keeper';
import { feederRadio } from './feeder/provisioning';
import { registerVoice } from './feeder/voice';
import { FolderInUse, lockFolder, store } from './records';
import { seed } from './seed';
import { registerSocket } from './base/socket';
import { startMemos } from './functions/memoClock';
import { makerDesk } from './maker/desk';
import { paymentDesk } from './shop/payments';

/** Where the app looks for it. */
const BROKER_PORT = 8083;

/** Earlier servers kept everything in the data folder itself. They may run there again, so this one takes a copy. */
async function takeOver(folder: string): Promise<void> {
  const version = path.join(folder, '../version');
  if (existsSync(folder) || !existsSync(version) || readFileSync(version, 'utf8') !== RECORDS) return;
  // Refuses while one of them still writes there.
  const unlock = await lockFolder(path.dirname(folder));
  const copy = `${folder}.part`;
  rmSync(copy, { recursive: true, force: true });
  mkdirSync(copy);
  for (const name of ['records.jsonl', 'files']) {
    const kept = path.join(folder, '..', name);
    if (existsSync(kept)) cpSync(kept, path.join(copy, name), { recursive: true });
  }
  renameSync(copy, folder);
  await unlock();
}

async function openRecords(folder: string): Promise<void> {
  const fresh = process.argv.includes('--fresh');
  if (!fresh) await takeOver(folder);
  const hadRecords = await store.open(folder, { fresh });
  if (fresh) rmSync(uploadFolder(), { recursive: true, force: true });
  const [own, all] = [path.basename(folder), path.dirname(folder)];
  if (!hadRecords && readdirSync(all).some((name) => name.startsWith('records') && name !== own))
    console.log(`The records and files of other versions stay in ${all}`);
  dropUnfinished();
  if (!hadRecords) store.transaction(seed);
}

async function start(): Promise<FastifyInstance> {
  const { dataFolder, port, host } = serverSettings;
  await openRecords(dataFolder);
  const stopFeeders = startFeeders();
  const stopMemos = startMemos();
  const broker = serverSettings.audioChannel === 'mqtt' ? await startBroker(BROKER_PORT, host) : undefined;

  // Neither a body that never ends nor a frame without end may hold the server up.
  const app = fastify({ forceCloseConnections: true, requestTimeout: 300_000 });
  answerErrors(app);
  app.addHook('onClose', async () => {
    stopFeeders();
    stopMemos();
    broker?.close();
    await finishRecordings();
    await store.close();
  });
  await app.register(websocket, { options: { maxPayload: 1_000_000 } });
  // After the sockets' own hook, which ends the connection of one that is refused.
  refuseForeignSites(app);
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

/** For what whoever starts the server can mend. */
function adviceFor(error: NodeJS.ErrnoException & { port?: number }): string | undefined {
  const { code = '', path: file, port } = error;
  const { audioChannel, dataFolder } = serverSettings;
  if (error instanceof FolderInUse) return error.message;
  if (code === 'ERR_SOCKET_BAD_PORT') return 'PORT has to be a number from 0 to 65535';
  if (code === 'EADDRINUSE' && port === BROKER_PORT && audioChannel === 'mqtt')
    return `Port ${port} is taken, and AUDIO_CHANNEL=mqtt needs it`;
  if (code === 'EADDRINUSE') return `Port ${port} is taken; choose another with PORT=…`;
  if (file && ['EACCES', 'EPERM', 'EROFS'].includes(code))
    return `${dataFolder} can't be written to; choose another folder with DATA_DIR=…`;
  return undefined;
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
    console.error(adviceFor(error) ?? error);
    process.exit(1);
  },
);
