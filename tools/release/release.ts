import { cpSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { runIn } from '../runIn';
import { findForeign } from './search';
import { readBusiness, toEnvFile } from './settings';

const root = path.resolve(__dirname, '../..');
const releases = path.join(root, 'releases');
/** What an app is made of. Whatever else lies here, like a `.env.local` or another business's folder, stays out. */
const sources = [
  'app',
  'app.config.ts',
  'babel.config.js',
  'index.ts',
  'metro.config.js',
  'native',
  'package-lock.json',
  'package.json',
  'public',
  'tools',
  'tsconfig.json',
];

/**
 * Makes the app of one business: a folder with sources, pictures, keys and settings of its own, so that whatever is built in
 * it later, by Gradle or Xcode, is that business's.
 */
export const makeRelease = (folder: string) => {
  const { settings, logo, keys, icons } = readBusiness(folder);
  const business = path.resolve(folder);
  // It would be deleted with the release before.
  if (business.startsWith(releases + path.sep)) throw new Error(`Move ${folder} out of releases, where apps are made`);
  const release = path.join(releases, path.basename(business));
  rmSync(release, { recursive: true, force: true });
  for (const name of sources) cpSync(path.join(root, name), path.join(release, name), { recursive: true });
  for (const key of keys) cpSync(key, path.join(release, 'native', path.basename(key)));
  // Android takes no picture whose name begins with a number.
  for (const [id, icon] of Object.entries(icons)) cpSync(icon, path.join(release, `native/icons/icon${id}.png`));
  symlinkSync(path.join(root, 'node_modules'), path.join(release, 'node_modules'), 'junction');
  writeFileSync(path.join(release, '.env'), toEnvFile(settings));

  const run = (...command: string[]) => runIn(release, command, settings);
  runIn(release, ['tsx', 'tools/pictures/draw.ts'], { ...settings, APP_LOGO: logo });
  run('expo', 'export', '--platform', 'web', '--output-dir', 'web');
  run('expo', 'prebuild', '--no-install');

  const found = findForeign(path.join(release, 'web'), settings);
  if (found.length) throw new Error(`The release holds what isn't its own:\n  ${found.join('\n  ')}`);
  return { release, settings };
};
