import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { RouteNames } from '@/common/navigation/routeNames';
import { ActionStream } from '@/core/store/epics';
import { startActions } from '@/core/store/startActions';
import type { Services } from '@/core/store/state';
import { places } from '@/root/epics';
import { routes } from '@/root/routes';
import { services } from '@/root/services';
import { store } from '@/root/store';

const app = path.resolve(__dirname, '..');
const sources = readdirSync(app, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|^assets/.test(file))
  .map((file) => ({ file, text: readFileSync(path.join(app, file), 'utf8') }));

test('every route has a screen', () => {
  expect(Object.keys(RouteNames).filter((name) => !(name in routes))).toEqual([]);
});

test('the app contains the routes of every feature', () => {
  const forgotten = sources
    .filter(({ file }) => /^feature\/.*\/routes\.ts$/.test(file))
    .flatMap(({ file }) => Object.keys(require(path.join(app, file)).routes))
    .filter((name) => !(name in routes));
  expect(forgotten).toEqual([]);
});

/** An epic that isn't in any list never runs, and no other check would notice. */
test('the app contains every epic', () => {
  const epics = sources.flatMap(({ file, text }) =>
    [...text.matchAll(/^(?:export )?const (\w+)(?:: Epic\b| = combineEpics\()/gm)].map(([, name]) => ({
      file,
      name,
      text,
    })),
  );
  const imported = new Set(
    sources.flatMap(({ text }) =>
      [...text.matchAll(/import \{([^}]*)\} from '@\/([^']*)'/g)].flatMap(([, names, module]) =>
        names.split(/\W+/).map((name) => `${name} of ${module}`),
      ),
    ),
  );
  const isNamed = ({ file, name, text }: (typeof epics)[number]) =>
    imported.has(`${name} of ${file.replace(/\.tsx?$/, '')}`) || text.split(new RegExp(`\\b${name}\\b`)).length > 2;
  expect(epics.length).toBeGreaterThan(100);
  expect(epics.filter((epic) => !isNamed(epic)).map(({ file, name }) => `${name} of ${file}`)).toEqual([]);
});

test("every epic that handles an action of the start is marked with 'start'", () => {
  const heard: string[] = [];
  class Listening extends ActionStream {
    listen(types: string[] | null, ...rest: [any]) {
      heard.push(...(types ?? startActions));
      return super.listen(types, ...rest);
    }
  }
  const unmarked = places.filter(([, load, when]) => {
    if (when === 'start') return false;
    heard.length = 0;
    load()(new Listening(), store, services as Services)
      .subscribe()
      .unsubscribe();
    return heard.some((type) => startActions.includes(type));
  });
  expect(unmarked.map(([serves]) => serves)).toEqual([]);
});
