// Bundles the gallery of the elements where the app would stand, for browser tests only; see build.setup.ts.
const path = require('node:path');

const config = require('../../metro.config');

const gallery = path.join(module.path, 'Gallery.tsx');
const { resolveRequest } = config.resolver;

config.resolver.resolveRequest = (context, name, platform) =>
  name === '#/app/App' ? { type: 'sourceFile', filePath: gallery } : resolveRequest(context, name, platform);

module.exports = config;
