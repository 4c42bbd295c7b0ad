import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';

export const newDataFolder = () => mkdtempSync(path.join(os.tmpdir(), 'drowsel-'));

export interface RunningServer {
  root: string;
  /** Resolves once the process is gone. */
  end(signal?: NodeJS.Signals): Promise<void>;
}

/** The real server as a process of its own, on a free port; without a folder it leaves nothing behind. */
export async function startServer(dataFolder?: string, ...args: string[]): Promise<RunningServer> {
  const folder = dataFolder ?? newDataFolder();
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', ...args], {
    cwd: path.resolve(__dirname, '../..'),
    env: { ...process.env, PORT: '0', DATA_DIR: folder },
    // The channel ends with this process, and the server with the channel.
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  const isGone = new Promise((resolve) => child.once('exit', resolve));
  const root = await new Promise<string>((resolve, reject) => {
    let output = '';
    child.stdout!.on('data', (text: Buffer) => {
      output += text.toString();
      const address = /http:\/\/localhost:\d+/.exec(output)?.[0];
      if (address) resolve(address);
    });
    void isGone.then(() => reject(new Error('The server ended.')));
  });
  return {
    root,
    async end(signal = 'SIGTERM') {
      child.kill(signal);
      await isGone;
      if (!dataFolder) rmSync(folder, { recursive: true });
    },
  };
}
