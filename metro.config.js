const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [/\/(dist|dist-native|sandbox|e2e|test-results)\/.*/];
module.exports = config;
