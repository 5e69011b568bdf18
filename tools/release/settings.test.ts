import { appendFileSync, cpSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { parseEnv } from 'node:util';
import { Resvg } from '@resvg/resvg-js';
import { readBusiness, toEnvFile } from './settings';

const example = path.join(__dirname, 'example');
/** A copy of the example with its own keys. */
let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'business-'));
  cpSync(example, folder, { recursive: true });
  const settings = path.join(folder, 'settings.env');
  writeFileSync(settings, readFileSync(settings, 'utf8').replaceAll('the-server-knows-it', 'key'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('the example is ready for a release', () => {
  expect(readBusiness(example).settings.EXPO_PUBLIC_APP_NAME).toBe("Rosa's Gym");
});

test.each([
  ['EXPO_PUBLIC_API_KEY=', 'EXPO_PUBLIC_API_KEY is missing'],
  ['EXPO_PUBLIC_API_KEY=the-server-knows-it', "EXPO_PUBLIC_API_KEY is still the example's"],
  ['EXPO_PUBLIC_CONTROL_COLOR=#12355B', 'EXPO_PUBLIC_CONTROL_COLOR is missing, or has no quotes around it'],
  [
    'EXPO_PUBLIC_API_ENDPOINT=https://api.rosasgym.com',
    'EXPO_PUBLIC_API_ENDPOINT can\'t be "https://api.rosasgym.com"',
  ],
  ['EXPO_PUBLIC_BAR_COLOR="#FFFFFF"', 'EXPO_PUBLIC_BAR_COLOR is too light for white texts'],
  ["EXPO_PUBLIC_THEME_JSON='{mode:dark}'", 'EXPO_PUBLIC_THEME_JSON can\'t be "{mode:dark}"'],
  ['EXPO_PUBLIC_SANDBOX=1', 'EXPO_PUBLIC_SANDBOX is no setting of a release'],
  ['APP_BUNDLE_ID=com.rosasgym.ap', 'google-services.json belongs to another app than com.rosasgym.ap'],
])('%s makes no release', (line, fault) => {
  appendFileSync(path.join(folder, 'settings.env'), `${line}\n`);
  expect(() => readBusiness(folder)).toThrow(fault);
});

test("a logo takes the place of the example's, and one that shows nothing is named", () => {
  const png = new Resvg('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><path d="M0 0h9v9z"/></svg>');
  writeFileSync(path.join(folder, 'logo.png'), png.render().asPng());
  expect(() => readBusiness(folder)).toThrow('logo.svg and logo.png are both there');
  rmSync(path.join(folder, 'logo.svg'));
  expect(readBusiness(folder).logo).toBe(path.join(folder, 'logo.png'));

  // The first bytes of a JPEG file.
  writeFileSync(path.join(folder, 'logo.png'), Buffer.from([255, 216, 255, 224]));
  expect(() => readBusiness(folder)).toThrow("logo.png can't be read");
  rmSync(path.join(folder, 'logo.png'));
  writeFileSync(path.join(folder, 'logo.svg'), '<svg xmlns="http://www.w3.org/2000/svg"><path d="M0 0h9v9z"></svg>');
  expect(() => readBusiness(folder)).toThrow("logo.svg can't be read");
  const letters = '<path d="M0 0h9v9z"/><text y="9">Rosa</text>';
  writeFileSync(path.join(folder, 'logo.svg'), `<svg xmlns="http://www.w3.org/2000/svg">${letters}</svg>`);
  expect(() => readBusiness(folder)).toThrow('logo.svg has letters in it');
});

test('an edition can have a theme of its own', () => {
  const theme = '{"loginSequence":{"mode":"dark","backgroundColor":"#5B2333"}}';
  appendFileSync(path.join(folder, 'settings.env'), `EXPO_PUBLIC_THEME_JSON='${theme}'\n`);
  expect(readBusiness(folder).settings.EXPO_PUBLIC_THEME_JSON).toBe(theme);
});

test('an icon says whose it is', () => {
  appendFileSync(path.join(folder, 'icons/.DS_Store'), '');
  expect(Object.keys(readBusiness(folder).icons)).toEqual(['4821']);
  renameSync(path.join(folder, 'icons/4821.png'), path.join(folder, 'icons/Alpha Gym.png'));
  expect(() => readBusiness(folder)).toThrow("icons/Alpha Gym.png isn't called after a business's id");
});

test('all that is missing is told at once', () => {
  for (const name of ['settings.env', 'logo.svg', 'GoogleService-Info.plist']) rmSync(path.join(folder, name));
  expect(() => readBusiness(folder)).toThrow(/settings\.env.*logo\.svg.*GoogleService-Info\.plist/s);
});

test('a key comes through as it is, whatever characters it has', () => {
  const settings = { A: "it's", B: 'a$HOME', C: 'a#b "c" d' };
  const read = parseEnv(toEnvFile(settings));
  // Expo replaces variables after reading the file, unless the dollar sign is escaped.
  expect(read).toEqual({ ...settings, B: 'a\\$HOME' });
});
