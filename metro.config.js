const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(module.path);

// The reader of codes brings a program along.
config.resolver.assetExts.push('wasm');

// A file runs when something in it is first used, so that the start waits only for what the first page needs.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// Build settings are written into the files, so the cache of an earlier build serves only the same settings.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// The browser draws shapes itself.
const browserSvg = require.resolve('./src/platform/reactNativeSvg.web.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(
    context,
    platform === 'web' && name === 'react-native-svg' ? browserSvg : name,
    platform,
  );

module.exports = config;
