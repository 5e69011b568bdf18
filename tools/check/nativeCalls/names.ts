import { readFileSync } from 'node:fs';
import path from 'node:path';
import { withoutComments } from './brackets';
import { readModuleNames } from './definitions';
import { findFiles, type Library, root } from './linked';

/** The ways in which a bundle asks the phone for a module or a view. */
const ways =
  /\b(requireNativeModule|requireOptionalNativeModule|requireNativeView(?:Manager)?|requireNativeComponent|NativeComponentRegistry\.get|TurboModuleRegistry\.get(?:Enforcing)?|NativeModules)\)?(?:\(\s*['"]([\w.]+)['"]|\.(\w+)|\[['"](\w+)['"]\])/g;
const mayFail = /^(requireOptionalNativeModule|TurboModuleRegistry\.get)$/;

const read = (files: string[]) => files.map((file) => withoutComments(readFileSync(file, 'utf8')));
const wordsOf = (texts: string[]) => texts.flatMap((text) => text.match(/\b\w+\b/g) ?? []);

/** A module or view, and the way in which it's asked for. */
export type Asked = { way: string; name: string };

/** What a phone's bundle asks for, and nothing that is linked defines. */
export const findAbsent = (linked: Library[], bundle: string): Asked[] => {
  const sources = read(linked.flatMap(({ files }) => files));
  const ofExpo = new Set(sources.flatMap(readModuleNames));
  const others = new Set(wordsOf(sources));
  // React Native knows for itself what it has where.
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

/** Those that the app itself can't do without. Libraries ask whether they may before they ask for what isn't everywhere. */
export const findMissing = (absent: Asked[]) => {
  const own = new Set(wordsOf(read(findFiles(path.join(root, 'app'), /\.tsx?$/))));
  const missing = absent.filter(({ way, name }) => !mayFail.test(way) && own.has(name));
  return [...new Set(missing.map(({ name }) => `${name} is defined by nothing that is linked`))];
};
