/** Builds the app for a phone's operating system: `npx tsx phone/app.ts ios` writes `dist-native/ios`. */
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
/**
 * The native modules that the bundle requests but the system doesn't have. Finding them takes seconds, so it is done once per
 * build.
 */
export const readAbsent = (system: System): Asked[] => JSON.parse(readFileSync(absentIn(system), 'utf8'));

const build = (system: System) => {
  const target = ['--platform', system, '--no-bytecode', '--no-minify', '--output-dir', builtFor(system)];
  // The page later sets the sandbox's real address.
  runIn(root, ['expo', 'export', ...target], { EXPO_PUBLIC_SANDBOX: 'http://sandbox' });
  writeFileSync(absentIn(system), JSON.stringify(findAbsent(findLinked(system), readBundle(system))));
};
if (require.main === module) build(process.argv[2] as System);
