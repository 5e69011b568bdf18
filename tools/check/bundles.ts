import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** Where the app's bundles for both phones are made. */
export const built = path.resolve(__dirname, '../../dist-native');

export const readBundle = (system: 'android' | 'ios') => {
  const scripts = path.join(built, '_expo/static/js', system);
  return readFileSync(path.join(scripts, readdirSync(scripts)[0]), 'utf8');
};
