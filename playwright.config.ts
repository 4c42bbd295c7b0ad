import { availableParallelism } from 'node:os';

import { defineConfig } from '@playwright/test';

import { ensureChromium } from './scripts/chromium.mjs';

const gallery = /(kit|blocks|facilities|players|richtext|streams)\.spec\.ts/;

/** Each test has a local server of its own, begun afresh: see e2e/fixtures.ts. */
export default defineConfig({
  testDir: 'e2e',
  // The running `npm run dev` has the newest app already.
  globalSetup: process.env.APP_DEV_SERVER ? undefined : './scripts/build-web.mjs',
  fullyParallel: true,
  // Each has a browser and a server.
  workers: Math.max(2, availableParallelism() - 1),
  // Where the machine has other work, too, everything takes several times as long.
  timeout: 240_000,
  expect: { timeout: 60_000 },
  reporter: [['list'], ['json', { outputFile: 'dist/test-results/browser.json' }]],
  outputDir: 'dist/test-results/browser',
  projects: [
    { name: 'app', testIgnore: gallery },
    { name: 'build', testMatch: /build\.setup\.ts/ },
    { name: 'gallery', testMatch: gallery, dependencies: ['build'] },
  ],
  use: {
    browserName: 'chromium',
    launchOptions: {
      executablePath: ensureChromium(),
      // A camera and a microphone that nobody needs to allow.
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
    viewport: { width: 360, height: 800 },
    hasTouch: true,
    locale: 'zh-CN',
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
});
