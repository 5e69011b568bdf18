const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const readTogether = require('./tools/metro/readTogether');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
config.transformerPath = require.resolve('./tools/metro/sharpPictures');
// The compiled modules contain the build's settings. So a build may only use cached modules that were compiled with the same
// settings and the same import plugin.
config.cacheVersion = JSON.stringify([
  readFileSync(require.resolve('./tools/metro/lateImports'), 'utf8'),
  ...Object.entries(process.env)
    .filter(([name]) => /^(EXPO_PUBLIC|APP)_/.test(name))
    .sort(),
]);
// The app never imports from these folders, so Metro doesn't need to watch them.
config.resolver.blockList = ['dist', 'dist-\\w+', 'releases', 'sandbox', 'phone', 'e2e', 'test-results'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder).replaceAll('.', '\\.')}/.*`),
);
// A module runs only at its first use, so that the start loads only the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
config.serializer.customSerializer = readTogether(config.serializer.customSerializer);
/** Replaces modules that a browser would otherwise run at every start without need. `false` stands for an empty module. */
const leaner = (name, importer, platform) => {
  // These two libraries import the whole of React Native.
  if (name === 'react-native-popup-menu') return 'react-native-popup-menu/src/index.js';
  if (name === 'react-native-web/dist/index' && importer.endsWith('/stack/lib/module/views/InteractionManager.js')) {
    return 'react-native-web/dist/exports/InteractionManager';
  }
  // The gesture library checks whether Reanimated exists. In browsers it works without it.
  if (platform === 'web' && name === 'react-native-reanimated' && importer.endsWith('/gestures/reanimatedWrapper.js')) {
    return false;
  }
  // The benchmark builds an empty app with the same libraries.
  return process.env.EMPTY_APP && name === '@/root/Root' ? './tools/bench/EmptyRoot' : name;
};
config.resolver.resolveRequest = (context, name, platform) => {
  const found = leaner(name, context.originModulePath, platform);
  return found ? context.resolveRequest(context, found, platform) : { type: 'empty' };
};
module.exports = config;
