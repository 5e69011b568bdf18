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
];

/** Which files of a bundle hold what no release may: "index.js: Northside". Phones' bundles are bytes with plain texts. */
export const findForeign = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).flatMap((name) => {
    const file = path.join(folder, name);
    if (!/\.(js|hbc|html|json)$/.test(name) || !statSync(file).isFile()) return [];
    const content = readFileSync(file);
    return foreign.filter((word) => content.includes(word)).map((word) => `${name}: ${word}`);
  });
