const { existsSync } = require('node:fs');
const path = require('node:path');
const worker = require('@expo/metro-config/build/transform-worker/transform-worker');

const suffix = 'devicePixelRatio>2?"@3x":devicePixelRatio>1?"@2x":""';

/**
 * A transformer for Metro. In browsers, the module of a picture would contain only the file for ordinary screens. This selects
 * the file for the screen's resolution.
 */
exports.transform = async (config, root, file, data, options) => {
  const result = await worker.transform(config, root, file, data, options);
  const isDrawnFor = (scale) => existsSync(path.join(root, file.replace(/(\.\w+)$/, `@${scale}x$1`)));
  if (options.type !== 'asset' || options.platform !== 'web' || !isDrawnFor(2) || !isDrawnFor(3)) return result;

  const made = result.output[0].data;
  const code = made.code.replace(/(uri:\s*"[^"]+)(\.\w+")/, `$1"+(${suffix})+"$2`);
  if (code === made.code) throw new Error(`The address of ${file} is written in a new way`);
  made.code = code;
  return result;
};
