import { cpSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { runIn } from '../runIn';
import { collectLicenses } from './licenses';
import { findForeign } from './search';
import { readBusiness, type Settings, toEnvFile } from './settings';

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

/** Until its code has come, the page shows the business's logo. */
const showLogo = (release: string, { EXPO_PUBLIC_BAR_COLOR }: Settings) => {
  const page = path.join(release, 'public/index.html');
  const logo = readFileSync(path.join(release, 'app/assets/made/branding/logoMark@2x.png'), 'base64');
  const splash = `<img id="splash" alt="" src="data:image/png;base64,${logo}" style="border-radius: 22px; background: ${EXPO_PUBLIC_BAR_COLOR}" />`;
  writeFileSync(page, readFileSync(page, 'utf8').replace(/<svg id="splash".*?<\/svg>/s, splash));
};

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
  console.log('Drawing the pictures …');
  runIn(release, ['tsx', 'tools/pictures/draw.ts'], { ...settings, APP_LOGO: logo });
  showLogo(release, settings);
  console.log('Building the app for browsers, which takes some minutes …');
  run('expo', 'export', '--platform', 'web', '--output-dir', 'web');
  // Web servers don't say how a text is written, and browsers would spoil the names with accents.
  writeFileSync(path.join(release, 'web/licenses.txt'), `\uFEFF${collectLicenses(root)}`);
  console.log("Writing the phones' projects …");
  run('expo', 'prebuild', '--no-install');

  const found = findForeign(path.join(release, 'web'), settings);
  if (found.length) throw new Error(`The release holds what isn't its own:\n  ${found.join('\n  ')}`);
  return { release, settings };
};
