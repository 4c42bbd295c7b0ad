import { createHash } from 'node:crypto';
import { realpathSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import os from 'node:os';
import path from 'node:path';

export class FolderInUse extends Error {
  constructor(folder: string) {
    super(`Another server is using ${folder}; choose another folder with DATA_DIR=…`);
  }
}

/**
 * Two servers on one folder would write over each other. The lock is a listening socket: the system takes it back
 * from a killed process, as it would not take back a file.
 */
export async function lockFolder(folder: string): Promise<() => Promise<void>> {
  const name = `drowsel-${createHash('sha256').update(realpathSync(folder)).digest('hex').slice(0, 16)}`;
  const address = await freeAddress(name);
  const server = createServer((socket) => socket.end());
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) =>
      reject(error.code === 'EADDRINUSE' ? new FolderInUse(folder) : error),
    );
    server.listen(address, resolve);
  });
  server.unref();
  return () => new Promise((resolve) => server.close(() => resolve()));
}

/** On Linux and Windows a socket's name needs no file. Elsewhere a killed server leaves one, which is cleared away. */
async function freeAddress(name: string): Promise<string> {
  if (process.platform === 'linux') return `\0${name}`;
  if (process.platform === 'win32') return `\\\\.\\pipe\\${name}`;
  const file = path.join(os.tmpdir(), `${name}.sock`);
  if (!(await isAnswered(file))) rmSync(file, { force: true });
  return file;
}

const isAnswered = (address: string) =>
  new Promise<boolean>((resolve) => {
    const socket = connect(address, () => {
      socket.destroy();
      resolve(true);
    }).on('error', () => resolve(false));
  });
