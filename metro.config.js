const { readFileSync } = require('node:fs');
const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const readTogether = require('./tools/metro/readTogether');

const config = getDefaultConfig(__dirname);
config.resolver.assetExts.push('wasm');
config.transformerPath = require.resolve('./tools/metro/sharpPictures');
// The settings are written into the modules, so a build takes from the cache only what was made with the same ones, and
// in the same way.
config.cacheVersion = JSON.stringify([
  readFileSync(require.resolve('./tools/metro/lateImports'), 'utf8'),
  ...Object.entries(process.env)
    .filter(([name]) => /^(EXPO_PUBLIC|APP)_/.test(name))
    .sort(),
]);
// What the app never imports need not be watched.
config.resolver.blockList = ['dist', 'dist-\\w+', 'releases', 'sandbox', 'phone', 'e2e', 'test-results'].map(
  (folder) => new RegExp(`^${path.join(__dirname, folder).replaceAll('.', '\\.')}/.*`),
);
// A module is evaluated when it is first used, so that a start pays only for the first screen.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
config.serializer.customSerializer = readTogether(config.serializer.customSerializer);
/** What a library would have the browser evaluate at every start without need. `false` is nothing. */
const leaner = (name, importer, platform) => {
  // Two import the whole of React Native.
  if (name === 'react-native-popup-menu') return 'react-native-popup-menu/src/index.js';
  if (name === 'react-native-web/dist/index' && importer.endsWith('/stack/lib/module/views/InteractionManager.js')) {
    return 'react-native-web/dist/exports/InteractionManager';
  }
  // Gestures ask whether it is there. In the browser they do without its worklets.
  if (platform === 'web' && name === 'react-native-reanimated' && importer.endsWith('/gestures/reanimatedWrapper.js')) {
    return false;
  }
  // The benchmark builds an app of the same libraries with nothing in it.
  return process.env.EMPTY_APP && name === '@/root/Root' ? './tools/bench/EmptyRoot' : name;
};
config.resolver.resolveRequest = (context, name, platform) => {
  const found = leaner(name, context.originModulePath, platform);
  return found ? context.resolveRequest(context, found, platform) : { type: 'empty' };
};
module.exports = config;
