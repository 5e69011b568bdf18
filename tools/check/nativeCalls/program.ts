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

/** The app as this system runs it, for the compiler to answer questions about. */
export const readApp = (system: System, linked: Library[]) => {
  const { config } = ts.readConfigFile(path.join(root, 'tsconfig.json'), ts.sys.readFile);
  const { options } = ts.parseJsonConfigFileContent(config, ts.sys, root);
  const runs = system === 'ios' ? /^[^.]+(\.(ios|native|d))?\.tsx?$/ : /^[^.]+(\.(android|native|d))?\.tsx?$/;
  return ts.createProgram([path.join(root, 'index.ts'), ...findFiles(path.join(root, 'app'), runs)], {
    ...options,
    paths: { ...options.paths, ...Object.assign({}, ...linked.map(findSources)) },
    noEmit: true,
    skipLibCheck: true,
    moduleSuffixes: [`.${system}`, '.native', ''],
    types: [],
  });
};

/** What the library's JavaScript puts in place of methods of its native classes. */
export const findReplaced = (library: string) => {
  const folder = path.join(packages, library, 'src');
  const sources = existsSync(folder) ? findFiles(folder, /\.tsx?$/).map((file) => readFileSync(file, 'utf8')) : [];
  return sources.flatMap((text) => [...text.matchAll(/\.prototype\.(\w+)\s*=[^=]/g)].map((one) => one[1]));
};
