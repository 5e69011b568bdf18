import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { parseEnv } from 'node:util';
import { canDraw } from '../pictures/brand';

const example = path.join(__dirname, 'example');
/** The placeholder for keys in the example. */
const NO_KEY = 'the-server-knows-it';

const text = /\S/;
const color = /^#[\da-f]{6}$/i;

type Form = { test: (value: string) => boolean };
const json: Form = {
  test: (value) => {
    try {
      return JSON.parse(value) instanceof Object;
    } catch {
      return false;
    }
  },
};

/** The settings that every release needs, with their formats. The README explains them. */
const required: Record<string, Form> = {
  EXPO_PUBLIC_APP_NAME: text,
  EXPO_PUBLIC_APP_TYPE: /^(NORMAL|PELK_(NORMAL|STUDIO|ENTERPRISE))$/,
  EXPO_PUBLIC_APP_SCHEME: /^(?!https?$)[a-z][a-z\d.-]*$/,
  EXPO_PUBLIC_API_ENDPOINT: /^[a-z\d-]+$/,
  EXPO_PUBLIC_BAR_COLOR: color,
  EXPO_PUBLIC_CONTROL_COLOR: color,
  EXPO_PUBLIC_OAUTH_CLIENT_ID: text,
  EXPO_PUBLIC_OAUTH_CLIENT_SECRET: text,
  EXPO_PUBLIC_API_KEY: text,
  EXPO_PUBLIC_KEEP_ALIVE_KEY: text,
  APP_BUNDLE_ID: /^[a-z][a-z\d]*(\.[a-z][a-z\d]*)+$/i,
  APP_VERSION: /^\d+\.\d+\.\d+$/,
  APP_BUILD_NUMBER: /^[1-9]\d*$/,
};
const optional: Record<string, Form> = {
  APPLE_TEAM_ID: /^[A-Z\d]{10}$/,
  EXPO_PUBLIC_HELP_PHONE: /^\+\d+$/,
  EXPO_PUBLIC_MIXPANEL_TOKEN: text,
  EXPO_PUBLIC_SOCKET_HOST: /^[a-z\d.-]+$/,
  EXPO_PUBLIC_DIARY_ORIGIN: /^https:\/\/[a-z\d.-]+$/,
  EXPO_PUBLIC_DIARY_KEY: /^[a-z\d]{16}$/i,
  EXPO_PUBLIC_THEME_JSON: json,
  EXPO_PUBLIC_WITHINGS_CODE: text,
  CAST_RECEIVER_ID: /^[\dA-F]{8}$/,
  GOOGLE_MAPS_KEY: text,
};

export type Settings = Record<string, string>;
/** A business's files and settings. `icons` are the app icons of other businesses, by their ids. */
export type Business = { settings: Settings; logo: string; keys: string[]; icons: Record<string, string> };

/** True if white text on this colour is readable, as in the app's bars. */
const isDark = (value: string) => {
  const [red, green, blue] = [1, 3, 5].map((at) => Number.parseInt(value.slice(at, at + 2), 16));
  return (299 * red + 587 * green + 114 * blue) / 1000 < 150;
};

const faultsOf = (settings: Settings) => {
  const known = { ...required, ...optional };
  const { EXPO_PUBLIC_BAR_COLOR: barColor = '' } = settings;
  return [
    ...Object.entries(required).flatMap(([name, form]) => {
      if (settings[name]) return [];
      return `${name} is missing${form === color ? ', or has no quotes around it' : ''}`;
    }),
    ...Object.entries(settings).flatMap(([name, value]) => {
      if (!known[name]) return `${name} is no setting of a release`;
      return value && !known[name].test(value) ? `${name} can't be "${value}"` : [];
    }),
    ...(color.test(barColor) && !isDark(barColor) ? ['EXPO_PUBLIC_BAR_COLOR is too light for white texts'] : []),
  ];
};

/** Reads the folder of a business's release. Reports all errors at once. */
export const readBusiness = (folder: string): Business => {
  const find = (...names: string[]) => names.map((name) => path.join(folder, name)).find((file) => existsSync(file));
  const list = find('settings.env');
  const settings = list ? (parseEnv(readFileSync(list, 'utf8')) as Settings) : {};
  const logos = ['logo.svg', 'logo.png'].flatMap((name) => find(name) ?? []);
  const [logo] = logos;
  const keys = ['google-services.json', 'GoogleService-Info.plist'].map((name) => ({ name, file: find(name) }));

  const iconFolder = find('icons');
  // macOS creates hidden files in folders.
  const icons = iconFolder ? readdirSync(iconFolder).filter((file) => !file.startsWith('.')) : [];

  const faults = [
    ...(list ? faultsOf(settings) : ['settings.env is missing']),
    ...Object.entries(settings).flatMap(([name, value]) =>
      value === NO_KEY && path.resolve(folder) !== example ? `${name} is still the example's` : [],
    ),
    ...(logo ? [] : ['logo.svg or logo.png is missing']),
    ...(logos.length > 1 ? ["logo.svg and logo.png are both there: remove the one that isn't yours"] : []),
    ...logos.flatMap((file) => {
      if (!canDraw(file)) return `${path.basename(file)} can't be read`;
      const hasLetters = file.endsWith('.svg') && readFileSync(file, 'utf8').includes('<text');
      return hasLetters ? "logo.svg has letters in it, which wouldn't be drawn: turn them into outlines" : [];
    }),
    ...icons.flatMap((file) => (/^\d+\.png$/.test(file) ? [] : `icons/${file} isn't called after a business's id`)),
    ...keys.flatMap(({ name, file }) => {
      if (!file) return `${name} is missing`;
      const { APP_BUNDLE_ID: bundleId = '' } = settings;
      // Compares whole names, because "com.gym.apple" contains "com.gym.app".
      const isOwn = !bundleId || readFileSync(file, 'utf8').split(/["<>]/).includes(bundleId);
      return isOwn ? [] : `${name} belongs to another app than ${bundleId}`;
    }),
  ];
  if (!logo || faults.length) throw new Error(`${folder} makes no release yet:\n  ${faults.join('\n  ')}`);
  return {
    settings,
    logo: path.resolve(logo),
    keys: keys.flatMap(({ file }) => file ?? []),
    icons: Object.fromEntries(icons.map((file) => [path.parse(file).name, path.join(folder, 'icons', file)])),
  };
};

/** Writes the settings to a file that all of Expo's tools read, regardless of how they are started. */
export const toEnvFile = (settings: Settings) =>
  Object.entries(settings)
    .map(([name, value]) => {
      const mark = ["'", '`', '"'].find((quote) => !value.includes(quote)) ?? '';
      return `${name}=${mark}${value.replaceAll('$', '\\$')}${mark}\n`;
    })
    .join('');
