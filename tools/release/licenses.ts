import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** Their drawings are in the app's pictures. */
const drawn = /^node_modules\/(@fortawesome|@iconify-json)\//;

/** What the makers of all that the app is built from ask to be handed on with it, each text once with those it is for. */
export const collectLicenses = (root: string) => {
  const { packages } = JSON.parse(readFileSync(path.join(root, 'package-lock.json'), 'utf8'));
  const owners = new Map<string, Set<string>>();
  for (const [folder, { dev, license }] of Object.entries<{ dev?: true; license?: string }>(packages)) {
    const place = path.join(root, folder);
    if (!folder || (dev && !drawn.test(folder)) || !existsSync(place)) continue;
    const files = readdirSync(place).filter((name) => /^(licen[cs]e|notice)/i.test(name));
    const texts = files.map((name) => readFileSync(path.join(place, name), 'utf8').trim());
    const name = folder.replace(/^.*node_modules\//, '');
    for (const text of texts.length ? texts : [`${license}`])
      owners.set(text, (owners.get(text) ?? new Set()).add(name));
  }
  return [...owners].map(([text, names]) => `${[...names].join(', ')}\n\n${text}\n`).join(`\n${'-'.repeat(80)}\n\n`);
};
