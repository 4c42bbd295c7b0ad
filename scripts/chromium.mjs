// Finds the browser that the tests drive, and gets one where the machine has none.
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

import { chromium } from '@playwright/test';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** A browser that lacks the system's libraries does not even tell its version. */
const starts = (file) => spawnSync(file, ['--version'], { stdio: 'ignore' }).status === 0;

function findChromium() {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  const installed = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return [process.env.CHROMIUM_PATH, chromium.executablePath(), ...installed].find(
    (file) => file && existsSync(file) && starts(file),
  );
}

const run = (command, values) => spawnSync(command, values, { stdio: 'inherit' }).status === 0;

/** The path of a Chromium; downloads Playwright's own, or installs Debian's where that is refused. */
export function ensureChromium() {
  const found = findChromium();
  if (found) return found;
  console.log("No Chromium found. Getting Playwright's own …");
  run(process.execPath, ['node_modules/@playwright/test/cli.js', 'install', '--no-shell', 'chromium']);
  if (!findChromium() && existsSync('/usr/bin/apt-get')) {
    console.log("That did not work. Installing Debian's package …");
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
    for (const step of [['update'], ['install', '-y', 'chromium', 'fonts-noto-cjk']]) {
      const [command, ...values] = [...asRoot, 'apt-get', ...step];
      execFileSync(command, values, {
        stdio: ['inherit', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    }
  }
  const installed = findChromium();
  if (!installed)
    throw new Error('The browser tests need a Chromium: install one, or name it in CHROMIUM_PATH.');
  return installed;
}
