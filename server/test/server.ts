import { type ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';

export const newDataFolder = () => mkdtempSync(path.join(os.tmpdir(), 'drowsel-'));

export interface RunningServer {
  root: string;
  process: ChildProcess;
  /** Resolves once the process is gone. */
  end(signal?: NodeJS.Signals): Promise<void>;
}

/** The real server as a process of its own, on a free port. */
export async function startServer(
  dataFolder: string = newDataFolder(),
  env: Record<string, string> = {},
): Promise<RunningServer> {
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    cwd: path.resolve(__dirname, '../..'),
    env: { ...process.env, ...env, PORT: '0', DATA_DIR: dataFolder },
    stdio: ['ignore', 'pipe', 'pipe'],
  });
  let output = '';
  child.stderr.on('data', (text: Buffer) => (output += text.toString()));
  const root = await new Promise<string>((resolve, reject) => {
    child.stdout.on('data', (text: Buffer) => {
      output += text.toString();
      const address = /http:\/\/localhost:\d+/.exec(output)?.[0];
      if (address) resolve(address);
    });
    child.once('exit', () => reject(new Error(`The server ended: ${output}`)));
  });
  return {
    root,
    process: child,
    end: (signal = 'SIGTERM') =>
      new Promise((resolve) => {
        child.once('exit', () => resolve());
        child.kill(signal);
      }),
  };
}
