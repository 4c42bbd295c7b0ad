const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(module.path);

// A file runs when something in it is first used, so that the start waits only for what the first page needs.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
