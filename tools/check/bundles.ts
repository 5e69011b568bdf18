import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { findLinked, type System } from './nativeCalls/linked';
import { type Asked, findAbsent } from './nativeCalls/names';

/** Where the app's bundles for both phones are made. */
export const built = path.resolve(__dirname, '../../dist-native');

export const readBundle = (system: System) => {
  const scripts = path.join(built, '_expo/static/js', system);
  return readFileSync(path.join(scripts, readdirSync(scripts)[0]), 'utf8');
};

const absentIn = (system: System) => path.join(built, `absent.${system}.json`);
/** Finds what a bundle asks its system for and doesn't get. It takes seconds, so it's done once a build. */
export const writeAbsent = (system: System) =>
  writeFileSync(absentIn(system), JSON.stringify(findAbsent(findLinked(system), readBundle(system))));
export const readAbsent = (system: System): Asked[] => JSON.parse(readFileSync(absentIn(system), 'utf8'));
