import { readdirSync } from 'node:fs';
import path from 'node:path';
import { runIn } from '../../runIn';

export type System = 'android' | 'ios';

export const root = path.resolve(__dirname, '../../..');

const besideTheCode = /^(node_modules|build|dist|tests?|__tests__|androidTest|example|local-maven-repo)$/;

/** Finds all files in a folder whose names match, except for tests and build results. */
export const findFiles = (folder: string, name: RegExp): string[] =>
  readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const file = path.join(folder, entry.name);
    if (entry.isDirectory()) return besideTheCode.test(entry.name) ? [] : findFiles(file, name);
    return name.test(entry.name) ? file : [];
  });

const nativeCode = { android: /\.(kt|java)$/, ios: /\.(swift|mm?|h)$/ };

/** A library that is part of a phone's build, with its files for this system. */
export type Library = { name: string; isExpo: boolean; files: string[] };

/** Runs the same command as the build itself. */
const ask = (...command: string[]) => JSON.parse(runIn(root, ['expo-modules-autolinking', ...command, '--json'], {}));

export const findLinked = (system: System): Library[] => {
  type Expo = { packageName: string; projects?: { sourceDir: string }[]; pods?: { podspecDir: string }[] };
  type Other = { name: string; root: string; platforms: Record<System, { sourceDir?: string }> };
  const expo: Expo[] = ask('resolve', '--platform', system === 'ios' ? 'apple' : system).modules;
  const others: Other[] = Object.values(ask('react-native-config', '--platform', system).dependencies);
  const read = (name: string, isExpo: boolean, folders: string[]) => ({
    name,
    isExpo,
    files: folders.flatMap((folder) => findFiles(folder, nativeCode[system])),
  });
  return [
    ...expo.map(({ packageName, projects = [], pods = [] }) =>
      read(packageName, true, [...projects.map((one) => one.sourceDir), ...pods.map((one) => one.podspecDir)]),
    ),
    ...others.map((one) => read(one.name, false, [one.platforms[system].sourceDir ?? one.root])),
  ];
};
