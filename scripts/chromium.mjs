// Finds the browser that the tests drive, and gets one where the machine has none.
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import path from 'node:path';

import { chromium } from '@playwright/test';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const packages = ['chromium', 'fonts-noto-cjk'];

const succeeds = (command, values, options) => spawnSync(command, values, options).status === 0;

/** A browser that lacks the system's libraries does not even tell its version. */
const firstThatStarts = (files) =>
  files.find((file) => file && existsSync(file) && succeeds(file, ['--version'], { stdio: 'ignore' }));

function findInstalled() {
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  const ofSystem = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return firstThatStarts([chromium.executablePath(), ...ofSystem]);
}

function download() {
  console.log("No Chromium found. Getting Playwright's own …");
  const values = ['node_modules/@playwright/test/cli.js', 'install', '--no-shell', 'chromium'];
  // Where it can't be reached, there is another way, and no need for its traces.
  succeeds(process.execPath, values, { stdio: 'ignore' });
  return findInstalled();
}

/** Debian's package, with fonts for the app's Chinese texts. */
function findPackaged() {
  if (!existsSync('/usr/bin/apt-get')) return;
  if (!succeeds('dpkg', ['--status', ...packages], { stdio: 'ignore' })) {
    console.log(`Installing Debian's packages ${packages.join(' and ')} …`);
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
    for (const step of [['update'], ['install', '-y', ...packages]]) {
      const [command, ...values] = [...asRoot, 'apt-get', ...step];
      succeeds(command, values, {
        stdio: ['inherit', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    }
  }
  return firstThatStarts(['/usr/bin/chromium']);
}

/** The path of a Chromium. CI takes the packaged one before all others, so that it renders the same everywhere. */
export function ensureChromium() {
  const ways = process.env.CI
    ? [findPackaged, findInstalled, download]
    : [findInstalled, download, findPackaged];
  for (const find of [() => firstThatStarts([process.env.CHROMIUM_PATH]), ...ways]) {
    const found = find();
    if (found) return found;
  }
  throw new Error('The browser tests need a Chromium: install one, or name it in CHROMIUM_PATH.');
}
