import { readFileSync } from 'node:fs';
import path from 'node:path';
import { withoutComments } from './brackets';
import { readModuleNames } from './definitions';
import { findFiles, type Library, root } from './linked';

/** Matches all ways in which a bundle requests a native module or view. */
const ways =
  /\b(requireNativeModule|requireOptionalNativeModule|requireNativeView(?:Manager)?|requireNativeComponent|NativeComponentRegistry\.get|TurboModuleRegistry\.get(?:Enforcing)?|NativeModules)\)?(?:\(\s*['"]([\w.]+)['"]|\.(\w+)|\[['"](\w+)['"]\])/g;
const mayFail = /^(requireOptionalNativeModule|TurboModuleRegistry\.get)$/;

const read = (files: string[]) => files.map((file) => withoutComments(readFileSync(file, 'utf8')));
const wordsOf = (texts: string[]) => texts.flatMap((text) => text.match(/\b\w+\b/g) ?? []);

/** The name of a requested module or view, and the function that requests it. */
export type Asked = { way: string; name: string };

/** The modules and views that a bundle requests but no linked library defines. */
export const findAbsent = (linked: Library[], bundle: string): Asked[] => {
  const sources = read(linked.flatMap(({ files }) => files));
  const ofExpo = new Set(sources.flatMap(readModuleNames));
  const others = new Set(wordsOf(sources));
  // React Native's own modules are checked without regard to the system.
  const reactNative = findFiles(path.join(root, 'node_modules/react-native'), /\.(kt|java|mm?|h|js)$/);
  for (const text of read(reactNative))
    for (const [, quoted, exported] of text.matchAll(/['"](\w+)['"]|RCT_EXPORT_MODULE\((\w+)\)/g))
      others.add(quoted ?? exported);

  const asked = [...bundle.matchAll(ways)].map(([, way, ...names]) => ({ way, name: names.find(Boolean)! }));
  return asked.filter(({ way, name }) =>
    /^require(Optional)?NativeModule$/.test(way)
      ? !ofExpo.has(name)
      : !others.has(name) && !others.has(`${name}Manager`),
  );
};

/** The absent modules that the app itself needs. Libraries check whether a module exists before they request it. */
export const findMissing = (absent: Asked[]) => {
  const own = new Set(wordsOf(read(findFiles(path.join(root, 'app'), /\.tsx?$/))));
  const missing = absent.filter(({ way, name }) => !mayFail.test(way) && own.has(name));
  return [...new Set(missing.map(({ name }) => `${name} is defined by nothing that is linked`))];
};
