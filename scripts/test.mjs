// Every check, in the order in which they fail fastest: types, lint, unit tests, the app in a real browser.
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, rmSync } from 'node:fs';

import { ensureChromium } from './chromium.mjs';

const results = 'dist/test-results';
const unitResults = `${results}/unit.json`;
const phoneResults = `${results}/phone.json`;
const browserResults = `${results}/browser.json`;

function check(name, command, env = {}) {
  const started = Date.now();
  console.log(`\n▶ ${name}`);
  const [program, ...values] = command.split(' ');
  const { status } = spawnSync(process.execPath, [`node_modules/${program}`, ...values], {
    stdio: 'inherit',
    env: { ...process.env, ...env },
  });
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

check('Types', 'typescript/bin/tsc --noEmit');
check('Lint', 'eslint/bin/eslint.js . --max-warnings 0');
check('Format', 'prettier/bin/prettier.cjs --check --log-level warn .');
check('Unit tests', `jest/bin/jest.js --silent --json --outputFile=${unitResults}`);
check(
  'The app on a phone',
  `jest/bin/jest.js --config phone/jest.config.js --silent --json --outputFile=${phoneResults}`,
);
check('The app in a browser', '@playwright/test/cli.js test', {
  CHROMIUM_PATH: ensureChromium(),
  PLAYWRIGHT_JSON_OUTPUT_NAME: browserResults,
});
console.log(`\n${countTests()}`);
