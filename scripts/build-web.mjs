// Builds the browser app into dist/web, unless nothing that it is made of has changed since the last time.
import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import { brotliCompressSync, gzipSync } from 'node:zlib';

const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');
const output = path.join(root, 'dist/web');
const stampFile = path.join(root, 'dist/web.stamp');

function* filesBelow(place) {
  if (!statSync(place).isDirectory()) return yield place;
  for (const name of readdirSync(place).sort()) yield* filesBelow(path.join(place, name));
}

function stamp() {
  const hash = createHash('sha256');
  for (const place of [
    'src',
    'assets',
    'public',
    'index.ts',
    'app.config.ts',
    'babel.config.js',
    'metro.config.js',
    'tsconfig.json',
    'package-lock.json',
    'scripts/build-web.mjs',
  ]) {
    for (const file of filesBelow(path.join(root, place))) {
      if (/\.test\.tsx?$/.test(file)) continue;
      hash.update(path.relative(root, file)).update(readFileSync(file));
    }
  }
  for (const [name, value] of Object.entries(process.env).sort()) {
    if (name.startsWith('EXPO_PUBLIC_')) hash.update(`${name}=${value}`);
  }
  return hash.digest('hex');
}

/**
 * Makes the start wait for less: the code that several pages share, which Expo has fetched before the first page shows,
 * comes with the first page that needs any of it.
 */
function speedUpStart() {
  const pageFile = path.join(output, 'index.html');
  const page = readFileSync(pageFile, 'utf8');
  const scriptOf = (name) => page.match(`<script src="/app/([^"]*/${name}-[^"]*)" defer></script>`) ?? [''];
  const [, first] = scriptOf('index');
  if (!first)
    throw new Error(
      "Expo's page names its first script otherwise than speedUpStart() in build-web.mjs expects.",
    );
  const [sharedTag, shared] = scriptOf('__common');

  let code = readFileSync(path.join(output, first), 'utf8');
  if (shared) {
    // Expo names no file for what is fetched by itself and stands among the shared code.
    const sharedCode = readFileSync(path.join(output, shared), 'utf8');
    const fetched = [...sharedCode.matchAll(/\},(\d+),[[{]/g)]
      .filter(([, id]) => new RegExp(`":${id}[,}]`).test(code))
      .map(([, id]) => `"${id}":"/app/${shared}",`);
    code = code.replaceAll(',"paths":{', `,"paths":{${fetched.join('')}`);
    code += `\n(fetchFile => { __loadBundleAsync = file => Promise.all(["/app/${shared}", file].map(fetchFile)) })(__loadBundleAsync);`;
  }
  // Browsers keep a file for good under the digest in its name.
  const renamed = first.replace(/[0-9a-f]{32}/, createHash('md5').update(code).digest('hex'));
  rmSync(path.join(output, first));
  writeFileSync(path.join(output, renamed), code);
  writeFileSync(
    pageFile,
    page.replace(sharedTag, '').replace(first, renamed).replace('</head>', `${firstPicture()}</head>`),
  );
}

/** Shows while the first file is on its way; the app covers it. */
function firstPicture() {
  const logo = encodeURIComponent(readFileSync(path.join(root, 'assets/images/logo.svg'), 'utf8').trim());
  return `<style>body { background: #fff url("data:image/svg+xml,${logo}") center / 120px no-repeat }</style>`;
}

/** The server sends these in place of the files that they stand beside. */
function compress() {
  for (const file of filesBelow(output)) {
    if (!file.endsWith('.js')) continue;
    const code = readFileSync(file);
    writeFileSync(`${file}.br`, brotliCompressSync(code));
    writeFileSync(`${file}.gz`, gzipSync(code));
  }
}

export default function buildWeb() {
  const current = stamp();
  const built = existsSync(stampFile) && existsSync(output) && readFileSync(stampFile, 'utf8') === current;
  if (built) return;
  console.log('Building the app for the browser …');
  // A build that is broken off leaves files of both.
  rmSync(stampFile, { force: true });
  execFileSync(
    process.execPath,
    ['node_modules/expo/bin/cli', 'export', '--platform', 'web', '--output-dir', output],
    {
      cwd: root,
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' },
    },
  );
  speedUpStart();
  compress();
  writeFileSync(stampFile, current);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) buildWeb();
