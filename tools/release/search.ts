import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

/** What only the sandbox's code, its businesses and the maker's own server are called. */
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
  // Its logo.
  'M27 48h8l7-15',
];

/**
 * Which files of a bundle hold what no release may: "index.js: Northside". Phones' bundles are bytes with plain texts.
 * A business may be called like one of the sandbox's.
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
