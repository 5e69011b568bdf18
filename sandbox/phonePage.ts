import { execFile } from 'node:child_process';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';

export const phones = { android: 'Android phone', ios: 'iPhone' };
type System = keyof typeof phones;

/** Builds the app for a phone as `npm test` does, unless it is built already. Gives what went wrong. */
const build = (system: System) =>
  new Promise<string | undefined>((resolve) => {
    const args = [path.resolve(__dirname, '../tools/run.mjs'), 'phone', system];
    execFile(process.execPath, args, (error, output, mistakes) =>
      resolve(error ? stripVTControlCharacters(output + mistakes) : undefined),
    );
  });

/** Two pages that are opened at once wait for the same. */
const building = new Map<System, ReturnType<typeof build>>();
const buildOnce = (system: System) => {
  const running = building.get(system) ?? build(system).finally(() => building.delete(system));
  building.set(system, running);
  return running;
};

const html = readFileSync(path.join(__dirname, 'pages/phone.html'), 'utf8');

const quote = (text: string) => text.replace(/[&<"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

/**
 * A page with a phone, in pieces: its screen says that the app is being built until it can start there. The app is asked for
 * what the page's address asks for.
 */
export async function* showPhone(system: System, address: string) {
  const [before, after] = html.replaceAll('{system}', system).replaceAll('{phone}', phones[system]).split('{screen}');
  yield before;
  const mistake = await buildOnce(system);
  const [, asked = ''] = address.split('?');
  yield mistake
    ? `<pre role="alert">${quote(mistake)}</pre>`
    : `<iframe title="Screen" src="/?${quote(`screen&${asked}`)}"></iframe>`;
  yield after;
}
