const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
// What the app never imports need not be watched.
config.resolver.blockList = ['dist', 'dist-native', 'sandbox', 'e2e', 'test-results'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder).replaceAll('.', '\\.')}/.*`),
);
module.exports = config;
