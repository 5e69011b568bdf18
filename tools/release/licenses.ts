import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** Packages whose drawings are in the app's pictures. */
const drawn = /^node_modules\/(@fortawesome|@iconify-json)\//;

const read = (file: string) => JSON.parse(readFileSync(file, 'utf8'));

/** Names the author of a package without a licence text. Icon sets have this information in a separate file. */
const nameMaker = (place: string) => {
  const info = path.join(place, 'info.json');
  const { author } = read(existsSync(info) ? info : path.join(place, 'package.json'));
  return author?.name ?? author ?? 'its contributors';
};

/** Collects the licence texts of all packages in the app. Each text appears once, with the packages to which it applies. */
export const collectLicenses = (root: string) => {
  const { packages } = read(path.join(root, 'package-lock.json'));
  const owners = new Map<string, Set<string>>();
  for (const [folder, { dev, license }] of Object.entries<{ dev?: true; license?: string }>(packages)) {
    const place = path.join(root, folder);
    if (!folder || (dev && !drawn.test(folder)) || !existsSync(place)) continue;
    const files = readdirSync(place).filter((name) => /^(\w+-)?(licen[cs]e|notice)/i.test(name));
    const texts = files.map((name) => readFileSync(path.join(place, name), 'utf8').trim());
    const name = folder.replace(/^.*node_modules\//, '');
    for (const text of texts.length ? texts : [`${license}, by ${nameMaker(place)}`])
      owners.set(text, (owners.get(text) ?? new Set()).add(name));
  }
  return [...owners].map(([text, names]) => `${[...names].join(', ')}\n\n${text}\n`).join(`\n${'-'.repeat(80)}\n\n`);
};
