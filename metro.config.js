const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
// What the app never imports need not be watched.
config.resolver.blockList = ['dist', 'dist-native', 'sandbox', 'e2e', 'test-results'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder).replaceAll('.', '\\.')}/.*`),
);
// A module is evaluated when it is first used, so that a start pays only for the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
// The benchmark builds an app of the same libraries with nothing in it.
if (process.env.EMPTY_APP) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === '@/root/Root' ? './tools/bench/EmptyRoot' : name, platform);
}
module.exports = config;
