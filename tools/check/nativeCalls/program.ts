import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import ts from 'typescript';
import { findFiles, type Library, root, type System } from './linked';

const packages = path.join(root, 'node_modules');

/** The package that a file belongs to. The app's own files belong to none. */
export const packageOf = ({ fileName }: ts.SourceFile) =>
  /node_modules\/((?:@[^/]+\/)?[^/]+)\/(?!.*node_modules\/)/.exec(fileName)?.[1];

/** The libraries' own sources, in place of their types, show how a call goes on. */
const findSources = ({ name, isExpo }: Library) => {
  const folder = path.join(packages, name);
  // The app's own modules are no packages.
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

/** The app's files that this system runs. Many are only reached through `require()`, which the compiler doesn't follow. */
export const findOwnFiles = (system: System) => {
  const files = findFiles(path.join(root, 'app'), /^[^.]+(\.(android|ios|native|d))?\.tsx?$/);
  const own = new Set(files.filter((file) => !file.includes(system === 'ios' ? '.android.' : '.ios.')));
  const isReplaced = (file: string) =>
    suffixesOf(system).some((suffix) => own.has(file.replace(/(?=\.tsx?$)/, suffix)));
  return [path.join(root, 'index.ts'), ...[...own].filter((file) => !isReplaced(file))];
};

/** These files and all that they import, as this system runs them, for the compiler to answer questions about. */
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

/** What the library's JavaScript puts in place of methods of its native classes. */
export const findReplaced = (library: string) => {
  const folder = path.join(packages, library, 'src');
  const sources = existsSync(folder) ? findFiles(folder, /\.tsx?$/).map((file) => readFileSync(file, 'utf8')) : [];
  return sources.flatMap((text) => [...text.matchAll(/\.prototype\.(\w+)\s*=[^=]/g)].map((one) => one[1]));
};
