import { appendFileSync, cpSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { parseEnv } from 'node:util';
import { readBusiness, toEnvFile } from './settings';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'business-'));
  cpSync(path.join(__dirname, 'example'), folder, { recursive: true });
});
afterEach(() => rmSync(folder, { recursive: true }));

test('the example is ready for a release', () => {
  expect(readBusiness(folder).settings.EXPO_PUBLIC_APP_NAME).toBe("Rosa's Gym");
});

test.each([
  ['EXPO_PUBLIC_API_KEY=', 'EXPO_PUBLIC_API_KEY is missing'],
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
  // Expo fills in variables after reading, unless their sign is escaped.
  expect(read).toEqual({ ...settings, B: 'a\\$HOME' });
});
