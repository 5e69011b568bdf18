/**
 * Builds a page with a simulated phone, in which the app runs as on this system: `npx tsx phone/build.ts ios` writes
 * `dist-ios`. Needs the app that `app.ts` has built.
 */
import { cpSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { buildSync, transformSync } from 'esbuild';
import type { System } from '../tools/check/nativeCalls/linked';
import { builtFor, readAbsent, readBundle, root } from './app';
import { changeLibraries } from './changes';
import { nameOfPicture } from './modules/pictureNames';

const pageOf = (system: System) => path.join(root, `dist-${system}`);

type Asset = { httpServerLocation: string; name: string; type: string; scales: number[]; fileHashes: string[] };
/**
 * The files of all pictures, by the names that the phone uses for them: folder, file name and scale. The build names the files
 * by their hashes.
 */
const listAssets = (bundle: string) => {
  const assets: Record<string, string> = {};
  for (const [, text] of bundle.matchAll(/registerAsset\((\{[^}]*\})\)/g)) {
    const { httpServerLocation, name, type, scales, fileHashes }: Asset = JSON.parse(text);
    const folder = httpServerLocation.replace(/^\/assets\/?/, '').replaceAll('../', '_');
    const plain = nameOfPicture(`${folder}/${name}`);
    scales.forEach((scale, index) => {
      assets[`${plain}@${scale}`] = `${plain}.${fileHashes[index]}.${type}`;
    });
  }
  return assets;
};

/** The animations that the app reads as files. */
const listFiles = () => {
  const folder = path.join(root, 'app/assets/animations');
  return Object.fromEntries(readdirSync(folder).map((name) => [name, readFileSync(path.join(folder, name), 'utf8')]));
};

/** The global names that the app's code uses, besides those of browsers. */
const GLOBALS = `
  globalThis global jest expo WebAssembly SharedArrayBuffer Atomics Iterator FinalizationRegistry Float16Array Intl
  setImmediate clearImmediate requestIdleCallback cancelIdleCallback regeneratorRuntime HermesInternal ErrorUtils __d __r __c
  RN$Bridgeless RN$enableMicrotasksInReact nativeRuntimeScheduler nativeFabricUIManager nativePerformanceNow nativeModuleProxy
  _WORKLET DebuggerInternal REACT_NAVIGATION_DEVTOOLS __REACT_DEVTOOLS_GLOBAL_HOOK__`;
/** Makes all global names in the app's code refer to the simulated phone, also those that exist in browsers. */
const meanPhone = () => {
  const types = readFileSync(path.join(root, 'node_modules/typescript/lib/lib.dom.d.ts'), 'utf8');
  const names = [...types.matchAll(/^declare (?:var|function) (\w+)/gm)].map(([, name]) => name);
  const all = [...names, ...GLOBALS.trim().split(/\s+/)].map((name) => [name, `phone$.${name}`]);
  return { ...Object.fromEntries(all), globalThis: 'phone$' };
};

const buildPhone = (system: System) =>
  buildSync({
    entryPoints: [path.join(__dirname, 'start.ts')],
    outfile: path.join(pageOf(system), 'phone.js'),
    bundle: true,
    format: 'iife',
    target: 'es2022',
    define: { 'process.env.NODE_ENV': '"production"', __DEV__: 'false', OS: JSON.stringify(system) },
    alias: {
      'react-native': path.join(__dirname, 'hands/reactNative.ts'),
      // This package keeps its types in another folder than its code.
      'react-native-gesture-handler/lib/typescript': 'react-native-gesture-handler/lib/module',
    },
    logLevel: 'warning',
  });

const build = (system: System) => {
  const page = pageOf(system);
  const bundle = readBundle(system);
  const assets = listAssets(bundle);
  rmSync(page, { recursive: true, force: true });
  mkdirSync(path.join(page, 'assets'), { recursive: true });
  for (const file of new Set(Object.values(assets)))
    cpSync(path.join(builtFor(system), 'assets', file.split('.')[1]), path.join(page, 'assets', file));
  // Every end-to-end test loads this file, and minified it loads in half the time.
  const app = transformSync(changeLibraries(bundle), { define: meanPhone(), target: 'es2022', minify: true });
  writeFileSync(path.join(page, 'app.js'), app.code);
  buildPhone(system);
  const barcodeReader = require.resolve('zxing-wasm/reader/zxing_reader.wasm');
  cpSync(barcodeReader, path.join(page, path.basename(barcodeReader)));
  const absent = readAbsent(system).map(({ name }) => name);
  writeFileSync(
    path.join(page, 'installed.js'),
    `installed = ${JSON.stringify({ assets, files: listFiles(), absent })}`,
  );
  // The date of this file shows how old the build is, so copy it last.
  cpSync(path.join(__dirname, 'page.html'), path.join(page, 'index.html'));
};
build(process.argv[2] as System);
