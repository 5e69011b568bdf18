import { cpSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { runIn } from '../runIn';
import { collectLicenses } from './licenses';
import { findForeign } from './search';
import { readBusiness, type Settings, toEnvFile } from './settings';

const root = path.resolve(__dirname, '../..');
const releases = path.join(root, 'releases');
/** The files that belong to an app. All others, such as `.env.local` or another business's folder, stay out of the release. */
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

/** Shows the business's logo in the page until the app's code has loaded. */
const showLogo = (release: string, { EXPO_PUBLIC_BAR_COLOR }: Settings) => {
  const page = path.join(release, 'public/index.html');
  const logo = readFileSync(path.join(release, 'app/assets/made/branding/logoMark@2x.png'), 'base64');
  const splash = `<img id="splash" alt="" src="data:image/png;base64,${logo}" style="border-radius: 22px; background: ${EXPO_PUBLIC_BAR_COLOR}" />`;
  writeFileSync(page, readFileSync(page, 'utf8').replace(/<svg id="splash".*?<\/svg>/s, splash));
};

/**
 * Makes the app of one business: a folder with its own sources, pictures, keys and settings. So everything that Gradle or Xcode
 * builds there later belongs to that business.
 */
export const makeRelease = (folder: string) => {
  const { settings, logo, keys, icons } = readBusiness(folder);
  const business = path.resolve(folder);
  // The folder would be deleted together with the old release.
  if (business.startsWith(releases + path.sep)) throw new Error(`Move ${folder} out of releases, where apps are made`);
  const release = path.join(releases, path.basename(business));
  rmSync(release, { recursive: true, force: true });
  for (const name of sources) cpSync(path.join(root, name), path.join(release, name), { recursive: true });
  for (const key of keys) cpSync(key, path.join(release, 'native', path.basename(key)));
  // Android doesn't accept pictures whose names start with a number.
  for (const [id, icon] of Object.entries(icons)) cpSync(icon, path.join(release, `native/icons/icon${id}.png`));
  symlinkSync(path.join(root, 'node_modules'), path.join(release, 'node_modules'), 'junction');
  writeFileSync(path.join(release, '.env'), toEnvFile(settings));

  const run = (...command: string[]) => runIn(release, command, settings);
  console.log('Drawing the pictures …');
  runIn(release, ['tsx', 'tools/pictures/draw.ts'], { ...settings, APP_LOGO: logo });
  showLogo(release, settings);
  console.log('Building the app for browsers, which takes some minutes …');
  run('expo', 'export', '--platform', 'web', '--output-dir', 'web');
  // The first character marks the text as UTF-8. Web servers don't send the encoding, and browsers would show names with
  // accents wrongly.
  writeFileSync(path.join(release, 'web/licenses.txt'), `\uFEFF${collectLicenses(root)}`);
  console.log("Writing the phones' projects …");
  run('expo', 'prebuild', '--no-install');

  const found = findForeign(path.join(release, 'web'), settings);
  if (found.length) throw new Error(`The release holds what isn't its own:\n  ${found.join('\n  ')}`);
  return { release, settings };
};
