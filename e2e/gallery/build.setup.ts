/*
 * Exports the gallery for the web into the folder that open() serves, as a Playwright test of its
 * own, so that a failed export shows as a failed test.
 */
import { execFileSync } from 'node:child_process';
import path from 'node:path';

import { test as setup } from '@playwright/test';

import { folder } from './open';

setup('the gallery is bundled', () => {
  // Ten minutes, because the export blocks this test until it ends.
  setup.setTimeout(600_000);
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', folder],
    {
      cwd: path.resolve(__dirname, '../..'),
      stdio: ['ignore', 'ignore', 'inherit'],
      env: {
        ...process.env,
        EXPO_OVERRIDE_METRO_CONFIG: 'e2e/gallery/metro.config.js',
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        CI: '1',
      },
    },
  );
});
