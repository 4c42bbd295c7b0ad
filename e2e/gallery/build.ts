/*
 * Runs the Expo export of the gallery and returns the absolute path of its output.
 */
import { execFileSync } from 'node:child_process';
import path from 'node:path';

const root = path.resolve(__dirname, '../..');

/** Bundles the gallery and answers the folder that holds it. */
export function buildGallery(): string {
  const output = path.join(root, 'dist/gallery');
  // Needs the root as its working directory, since the path of the CLI is relative. A failing
  // export throws, so no path is returned.
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', output],
    {
      cwd: root,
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
  return output;
}
