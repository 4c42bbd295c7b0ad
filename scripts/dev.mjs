// Runs the local server with the app as it is being written: a saved file shows at once, the server starts anew by
// itself. Arguments go to the server.
import { spawn } from 'node:child_process';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');
const expoPort = process.env.EXPO_PORT ?? '8081';

// Expo does not watch files where CI is set.
const env = { ...process.env };
delete env.CI;
const run = (values, more = {}) =>
  spawn(process.execPath, values, {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...env, ...more },
  });

const processes = [
  run(['node_modules/expo/bin/cli', 'start', '--localhost', '--port', expoPort], {
    EXPO_OFFLINE: '1',
    EXPO_NO_TELEMETRY: '1',
    BROWSER: 'none',
  }),
  run(
    [
      'node_modules/tsx/dist/cli.mjs',
      'watch',
      '--clear-screen=false',
      // Read as files, not imported: texts, pages.
      '--include=server/api/**/*.{json,html}',
      'server/main.ts',
      ...process.argv.slice(2),
    ],
    {
      APP_DEV_SERVER: `http://localhost:${expoPort}`,
      RELOAD_APP: 'true',
    },
  ),
];

const endAll = () => processes.forEach((child) => child.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, endAll);
for (const child of processes) child.on('exit', endAll);
