import { find } from './disk';
import { nameOfPicture } from './pictureNames';

const opened = new WeakMap<Uint8Array, string>();
/** Returns the address in the page for a file address on the phone. */
export const addressOf = (uri = ''): string => {
  if (/^(https?|data|blob):/.test(uri) || !uri) return uri;
  const file = find(decodeURIComponent(uri.replace(/^file:\/\//, '')))?.bytes;
  if (file) {
    if (!opened.has(file)) opened.set(file, URL.createObjectURL(new Blob([file])));
    return opened.get(file)!;
  }
  // Android finds a picture only by its name, iPhones by its path in the app.
  const [, scale = '1'] = /@([\d.]+)x\.\w+$/.exec(uri) ?? [];
  const place = uri
    .replace(/^file:\/\/\/(android_res\/)?(assets|drawable(-\w+)?|raw)\//, '')
    .replace(/^asset:\//, '')
    .replace(/(@[\d.]+x)?\.\w+$/, '');
  const name = nameOfPicture(place);
  const found = [scale, '3', '2', '1', '4', '1.5'].map((one) => installed.assets[`${name}@${one}`]).find(Boolean);
  return found ? `/assets/${found}` : '';
};
