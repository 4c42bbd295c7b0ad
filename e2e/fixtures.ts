import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { test as base } from '@playwright/test';

export interface LocalServer {
  url: string;
  /** Ends it at once, as a crash would. */
  stop(): Promise<void>;
  /** Runs it again on the same port, with the records that it had. */
  start(): Promise<void>;
  /** One of the bench's controls, as a hand would use it. */
  bench<T = Record<string, unknown>>(call: string, body?: object): Promise<T>;
}

/** Starts the server and resolves with its address once it has printed it. */
function launch(
  dataFolder: string,
  port: string,
  webFolder: string,
): Promise<{ process: ChildProcess; url: string }> {
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    env: { ...process.env, DATA_DIR: dataFolder, PORT: port, WEB_DIR: webFolder },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  return new Promise((resolve, reject) => {
    child.once('exit', () => reject(new Error('the local server did not start')));
    child.stdout.on('data', (text: Buffer) => {
      const url = /http:\S+(?=\/)/.exec(String(text))?.[0];
      if (url) resolve({ process: child, url });
    });
  });
}

async function startServer(dataFolder: string, webFolder: string): Promise<LocalServer> {
  let running = await launch(dataFolder, '0', webFolder);
  const { url } = running;
  return {
    url,
    stop: () =>
      new Promise((resolve) => {
        if (running.process.exitCode !== null || running.process.signalCode) return resolve();
        running.process.once('exit', () => resolve());
        running.process.kill('SIGKILL');
      }),
    async start() {
      running = await launch(dataFolder, new URL(url).port, webFolder);
    },
    async bench<T>(call: string, body?: object) {
      const answer = await fetch(`${url}/bench/${call}`, {
        method: body ? 'POST' : 'GET',
        headers: body && { 'Content-Type': 'application/json' },
        body: body && JSON.stringify(body),
      });
      if (!answer.ok) throw new Error(`${call}: ${await answer.text()}`);
      return (await answer.json()) as T;
    },
  };
}

/** A browser test with a local server of its own, which begins with the demo accounts. */
export const test = base.extend<{ server: LocalServer; webFolder: string }>({
  /** What the server serves as the app; empty for the app itself. */
  webFolder: ['', { option: true }],
  server: async ({ browser, webFolder }, provide) => {
    const dataFolder = await mkdtemp(path.join(tmpdir(), 'drowsel-'));
    const server = await startServer(dataFolder, webFolder);
    await provide(server);
    // Other phones of the test would go on looking for their server.
    await Promise.all(browser.contexts().map((context) => context.close()));
    await server.stop();
    await rm(dataFolder, { recursive: true, force: true });
  },
  baseURL: ({ server }, provide) => provide(server.url),
});

export { expect } from '@playwright/test';
