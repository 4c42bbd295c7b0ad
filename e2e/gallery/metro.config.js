// Bundles the gallery of the drawing elements where the app would stand, for browser tests only; see build.ts.
const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(process.cwd());
config.resolver.assetExts.push('wasm');
const gallery = path.resolve('e2e/gallery/Gallery.tsx');

config.resolver.resolveRequest = (context, name, platform) =>
  name === '#/app/App'
    ? { type: 'sourceFile', filePath: gallery }
    : context.resolveRequest(context, name, platform);

module.exports = config;
