/**
 * Builds the app as phones have it, for one system: `npx tsx phone/app.ts ios` makes `dist-native/ios`.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { findLinked, type System } from '../tools/check/nativeCalls/linked';
import { type Asked, findAbsent } from '../tools/check/nativeCalls/names';
import { runIn } from '../tools/runIn';

export const root = path.resolve(__dirname, '..');
export const builtFor = (system: System) => path.join(root, 'dist-native', system);

export const readBundle = (system: System) => {
  const scripts = path.join(builtFor(system), '_expo/static/js', system);
  return readFileSync(path.join(scripts, readdirSync(scripts)[0]), 'utf8');
};

const absentIn = (system: System) => path.join(builtFor(system), 'absent.json');
/** What the bundle asks its system for and doesn't get. It takes seconds to find, so it's done once a build. */
export const readAbsent = (system: System): Asked[] => JSON.parse(readFileSync(absentIn(system), 'utf8'));

const build = (system: System) => {
  const target = ['--platform', system, '--no-bytecode', '--no-minify', '--output-dir', builtFor(system)];
  // Where the sandbox really is says the page.
  runIn(root, ['expo', 'export', ...target], { EXPO_PUBLIC_SANDBOX: 'http://sandbox' });
  writeFileSync(absentIn(system), JSON.stringify(findAbsent(findLinked(system), readBundle(system))));
};
if (require.main === module) build(process.argv[2] as System);
