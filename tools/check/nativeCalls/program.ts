import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import ts from 'typescript';
import { findFiles, type Library, root, type System } from './linked';

const packages = path.join(root, 'node_modules');

/** The package to which a file belongs. `undefined` for the app's own files. */
export const packageOf = ({ fileName }: ts.SourceFile) =>
  /node_modules\/((?:@[^/]+\/)?[^/]+)\/(?!.*node_modules\/)/.exec(fileName)?.[1];

/**
 * The paths of a library's source files. The compiler uses them instead of the type files, so that calls can be followed
 * through them.
 */
const findSources = ({ name, isExpo }: Library) => {
  const folder = path.join(packages, name);
  // The app's own native modules aren't packages.
  if (!existsSync(folder)) return {};
  const { types, main = '', ...others } = JSON.parse(readFileSync(path.join(folder, 'package.json'), 'utf8'));
  const written = isExpo
    ? (types ?? main).replace(/^(\.\/)?build\//, 'src/')
    : (others.source ?? others['react-native'] ?? '');
  const file = ['.ts', '.tsx']
    .map((end) => path.join(folder, written.replace(/(\.d)?\.[jt]sx?$/, '') + end))
    .find(existsSync);
  const own = file ? { [name]: [file] } : {};
  return isExpo ? { ...own, [`${name}/*`]: [path.join(folder, 'src/*'), path.join(folder, '*')] } : own;
};

const suffixesOf = (system: System) => [`.${system}`, '.native'];

/**
 * The app's files for this system. The compiler needs this list because it doesn't follow `require()`, which loads many of
 * them.
 */
export const findOwnFiles = (system: System) => {
  const files = findFiles(path.join(root, 'app'), /^[^.]+(\.(android|ios|native|d))?\.tsx?$/);
  const own = new Set(files.filter((file) => !file.includes(system === 'ios' ? '.android.' : '.ios.')));
  const isReplaced = (file: string) =>
    suffixesOf(system).some((suffix) => own.has(file.replace(/(?=\.tsx?$)/, suffix)));
  return [path.join(root, 'index.ts'), ...[...own].filter((file) => !isReplaced(file))];
};

/** Loads these files and everything that they import into the compiler, as this system uses them. */
export const readFiles = (files: string[], system: System, linked: Library[]) => {
  const { config } = ts.readConfigFile(path.join(root, 'tsconfig.json'), ts.sys.readFile);
  const { options } = ts.parseJsonConfigFileContent(config, ts.sys, root);
  return ts.createProgram(files, {
    ...options,
    paths: { ...options.paths, ...Object.assign({}, ...linked.map(findSources)) },
    noEmit: true,
    skipLibCheck: true,
    moduleSuffixes: [...suffixesOf(system), ''],
    types: [],
  });
};

/** The native methods that a library replaces with its own JavaScript. */
export const findConflicts = (library: string) => {
  const folder = path.join(packages, library, 'src');
  const sources = existsSync(folder) ? findFiles(folder, /\.tsx?$/).map((file) => readFileSync(file, 'utf8')) : [];
  return sources.flatMap((text) => [...text.matchAll(/\.prototype\.(\w+)\s*=[^=]/g)].map((one) => one[1]));
};
