import { execFile } from 'node:child_process';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { stripVTControlCharacters } from 'node:util';

export const phones = { android: 'Android phone', ios: 'iPhone' };
type System = keyof typeof phones;

/** Builds the app for a phone, like `npm test`, unless it is already built. Returns the error message of a failed build. */
const build = (system: System) =>
  new Promise<string | undefined>((resolve) => {
    const args = [path.resolve(__dirname, '../tools/run.mjs'), 'phone', system];
    execFile(process.execPath, args, (error, output, mistakes) =>
      resolve(error ? stripVTControlCharacters(output + mistakes) : undefined),
    );
  });

/** Running builds. Two pages that are opened at the same time share one build. */
const building = new Map<System, ReturnType<typeof build>>();
const buildOnce = (system: System) => {
  const running = building.get(system) ?? build(system).finally(() => building.delete(system));
  building.set(system, running);
  return running;
};

const html = readFileSync(path.join(__dirname, 'pages/phone.html'), 'utf8');

const quote = (text: string) => text.replace(/[&<"]/g, (letter) => `&#${letter.charCodeAt(0)};`);

/**
 * Sends the page with a phone in parts: its screen shows that the app is being built, then the app starts there. The query of
 * the page's address is passed to the app.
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
