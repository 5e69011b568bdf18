import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

/** Names that only occur in the sandbox's code, its sample businesses and the maker's own server. */
const foreign = [
  'quillmoorSandbox',
  'quillmoorStore',
  '/_enter/',
  'catalogue/',
  'Harbour Club',
  'Northside',
  'quillmoor.com',
  'quillmoorstaging',
  'quillmoordev',
  '_videoRoom',
  // A part of the maker's logo.
  'M27 48h8l7-15',
];

/**
 * Finds files in a bundle that contain texts which no release may contain: "index.js: Northside". Phones' bundles are binary
 * files with readable texts. A business may have the same name as one of the sandbox's.
 */
export const findForeign = (folder: string, settings: Record<string, string>): string[] => {
  const own = Object.values(settings).join('\n');
  const words = foreign.filter((word) => !own.includes(word));
  return readdirSync(folder, { recursive: true, encoding: 'utf8' }).flatMap((name) => {
    const file = path.join(folder, name);
    if (!/\.(js|hbc|html|json)$/.test(name) || !statSync(file).isFile()) return [];
    const content = readFileSync(file);
    return words.filter((word) => content.includes(word)).map((word) => `${name}: ${word}`);
  });
};
