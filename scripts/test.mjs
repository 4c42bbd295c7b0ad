// Every check: first those that leave each other room, then the app in a real browser, which needs most of the machine.
import { Buffer } from 'node:buffer';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';

import { ensureChromium } from './chromium.mjs';

const results = 'dist/test-results';
const unitResults = `${results}/unit.json`;
const phoneResults = `${results}/phone.json`;
const browserResults = `${results}/browser.json`;

/** Runs a check. What it prints comes in one piece when it has ended, unless it runs alone. */
async function check(name, command, { env = {}, isAlone = false } = {}) {
  const started = Date.now();
  if (isAlone) console.log(`\n▶ ${name}`);
  const printed = [];
  const child = spawn(process.execPath, command.split(' '), {
    stdio: ['ignore', ...Array(2).fill(isAlone ? 'inherit' : 'pipe')],
    env: { ...(process.stdout.isTTY && { FORCE_COLOR: '1' }), ...process.env, ...env },
  });
  for (const stream of [child.stdout, child.stderr]) stream?.on('data', (data) => printed.push(data));
  const [status] = await once(child, 'close');
  process.stdout.write(Buffer.concat(printed));
  console.log(`${status === 0 ? '✔' : '✘'} ${name}, ${Math.round((Date.now() - started) / 1000)} s`);
  if (status !== 0) process.exitCode = 1;
}

function countTests() {
  const [unit, phone] = [unitResults, phoneResults].map((file) => JSON.parse(readFileSync(file, 'utf8')));
  const browser = JSON.parse(readFileSync(browserResults, 'utf8')).stats;
  const passed = unit.numPassedTests + phone.numPassedTests + browser.expected;
  const failed = unit.numFailedTests + phone.numFailedTests + browser.unexpected;
  return `Tests: ${passed} passed, ${failed} failed`;
}

rmSync(results, { recursive: true, force: true });
mkdirSync(results, { recursive: true });

console.log('▶ Types, lint, format, unit tests, the app on a phone, its build for the browser');
// Takes longest on a machine that has never run it, and by then a single core.
const onPhone = check(
  'The app on a phone',
  `node_modules/jest/bin/jest.js --config phone/jest.config.js --silent --json --outputFile=${phoneResults}`,
);
await Promise.all([
  // Each holds the whole project in memory: where several run at once, the machine has no room for both.
  check('Types', 'node_modules/typescript/bin/tsc --noEmit').then(() =>
    check('Lint', 'node_modules/eslint/bin/eslint.js . --max-warnings 0'),
  ),
  check('Format', 'node_modules/prettier/bin/prettier.cjs --check --log-level warn .'),
  check('Unit tests', `node_modules/jest/bin/jest.js --silent --json --outputFile=${unitResults}`),
  check('The build for the browser', 'scripts/build-web.mjs'),
]);
await check('The app in a browser', 'node_modules/@playwright/test/cli.js test', {
  isAlone: true,
  env: { CHROMIUM_PATH: ensureChromium(), PLAYWRIGHT_JSON_OUTPUT_NAME: browserResults },
});
await onPhone;
console.log(`\n${countTests()}`);
