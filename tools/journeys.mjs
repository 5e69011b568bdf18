/** Chooses the journeys of `npm test` and sends them out, several at once. Like `run.mjs` it uses nothing but Node itself. */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';

const root = path.resolve(import.meta.dirname, '..');
const folder = path.join(root, 'e2e');
const results = path.join(root, 'test-results');
const groups = path.join(results, 'groups');
const failures = path.join(results, 'failures.txt');

const read = (file) => readFileSync(path.join(folder, file), 'utf8');

const foldersIn = (folder) =>
  readdirSync(path.join(root, 'app', folder), { withFileTypes: true })
    .filter((entry) => entry.isDirectory())
    .map(({ name }) => `${folder}/${name}`);
const features = foldersIn('feature').flatMap(foldersIn);
/** What a journey can be about: features in their areas, and families of the floors below. */
const subjects = [...features, ...['common', 'core', 'platform', 'ui'].flatMap(foldersIn)];
const isIn = (name) => (subject) => subject.split('/').includes(name);

/**
 * A journey is about the feature that its file is called after, as `goalsTab` is about `goals`, and about what its first
 * line names: `// About: more, settings`, or a whole area.
 */
const findSubjects = (file) => {
  const calledAfter = features.filter((feature) => new RegExp(`^${path.basename(feature)}(?![a-z])`).test(file));
  const named = /^\/\/ About: (.+)/.exec(read(file))?.[1].split(', ') ?? [];
  const unknown = named.filter((name) => !subjects.some(isIn(name)));
  if (unknown.length) throw new Error(`e2e/${file} is about ${unknown.join(' and ')}, which app/ doesn't have.`);
  if (!calledAfter.length && !named.length) throw new Error(`e2e/${file} has to begin with "// About: " and features.`);
  return [...calledAfter, ...named.flatMap((name) => subjects.filter(isIn(name)))];
};

/** All files of journeys, or those that are called so, or are about it. */
export const findJourneys = (names) => {
  const all = readdirSync(folder).filter((file) => file.endsWith('.test.ts'));
  const about = new Map(all.map((file) => [file, findSubjects(file)]));
  const isWanted = (file) => names.some((name) => file.includes(name) || about.get(file).some(isIn(name)));
  return names.length ? all.filter(isWanted) : all;
};

/** Whether a file holds journeys that only phones can make. */
const isForPhones = (file) => /^onPhone\(/m.test(read(file));

/** A journey waits for much: so many keep the processor busy without starving each other. */
const atOnce = Math.max(2, Math.floor(availableParallelism() * 0.9));

/** More would take a process longer than it may. */
const MOST_JOURNEYS = 15;

/** A loop makes about so many. */
const OF_ONE = 5;
/** What only phones can do leads as far as a whole process may. */
const countJourneys = (file, isShort) => {
  const count = (pattern) => read(file).match(new RegExp(pattern, 'gm'))?.length ?? 0;
  const kinds = isShort ? 'mainWay' : '(test|mainWay|inBrowser|beyondStandIn)';
  const forPhones = isShort ? count('^onPhone\\(') * MOST_JOURNEYS : 0;
  return count(`^${kinds}\\(`) + count(`^ +${kinds}\\(`) * OF_ONE + forPhones || 1;
};

/**
 * Files that run in one process share the browser, the loaded modules and the drawn pictures. The groups become smaller
 * towards the end, so that all processes finish together.
 */
const group = (files, isShort) => {
  const waiting = files
    .map((file) => ({ file, journeys: countJourneys(file, isShort) }))
    .sort((a, b) => b.journeys - a.journeys);
  const count = (some) => some.reduce((sum, { journeys }) => sum + journeys, 0);
  const grouped = [];
  while (waiting.length) {
    const size = Math.min(MOST_JOURNEYS, count(waiting) / atOnce / 2);
    const next = waiting.splice(0, 1);
    for (const one of [...waiting]) {
      if (count(next) + one.journeys > size) continue;
      next.push(one);
      waiting.splice(waiting.indexOf(one), 1);
    }
    grouped.push(next.map(({ file }) => file));
  }
  return grouped;
};

/** Runs files of journeys, and gives the journeys that failed. */
const travel = (files, options) => {
  const report = (reporter, destination) => [
    `--test-reporter=${reporter}`,
    `--test-reporter-destination=${destination}`,
  ];
  const reports = [
    ...report(process.stdout.isTTY ? 'spec' : 'tap', 'stdout'),
    ...report('./tools/failedTests.mjs', failures),
  ];
  const all = ['--import', 'tsx', '--test', '--test-timeout=1200000', ...reports, ...options, ...files];
  const { status } = spawnSync('node', all, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, AMONG_MANY: '1' },
  });
  const failed = readFileSync(failures, 'utf8').split('\n').filter(Boolean).map(JSON.parse);
  if (status !== 0 && !failed.length) process.exit(status ?? 1);
  return failed;
};

/** More than that are no accident. */
const SECOND_TRIES = 12;

/**
 * A machine that is busy with other journeys can upset a gesture, so the few that failed are tried once more when it is
 * quiet. Their names end the output: most have a race.
 */
const tryAgain = (failed, options) => {
  if (failed.length > SECOND_TRIES) process.exit(1);
  console.log('\nTrying again what failed …');
  const isFine = ({ file, name }) => {
    const only = name === file ? [] : [`--test-name-pattern=^${name.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&')}$`];
    return travel([file], [...options, ...only]).length === 0;
  };
  const lasting = failed.filter((one) => !isFine(one));
  const list = (all) => all.map(({ name }) => `  ${name}`).join('\n') || '  none';
  console.log(`\nPassed only at their second try:\n${list(failed.filter((one) => !lasting.includes(one)))}`);
  if (!lasting.length) return;
  console.log(`\nFailed twice:\n${list(lasting)}`);
  process.exit(1);
};

const run = (files, ...options) => {
  rmSync(groups, { recursive: true, force: true });
  mkdirSync(groups, { recursive: true });
  // Node's test runner takes them by name.
  const grouped = new Map(
    group(files, options.includes('--test-only')).map((some, index) => [
      path.join(groups, `${String(index).padStart(3, '0')}.ts`),
      some,
    ]),
  );
  // What the sandbox reckons from today on must find the chosen one.
  for (const [name, some] of grouped)
    writeFileSync(
      name,
      ['today', ...some].map((file) => `import '../../e2e/${file.replace(/\.ts$/, '')}';\n`).join(''),
    );

  const failed = travel([...grouped.keys()], [...options, `--test-concurrency=${atOnce}`]).flatMap((one) => {
    // A group that broke off doesn't say which of its files was to blame.
    const some = one.name === one.file && grouped.get(one.file);
    return some ? some.map((file) => ({ file: `e2e/${file}`, name: `e2e/${file}` })) : one;
  });
  if (failed.length) tryAgain(failed, options);
};

/** In the browser, or on the phone that PHONE names. */
export const runJourneys = (files) => run(files);

export const systems = ['android', 'ios'];
/** A file keeps its phone when others join it. */
const phoneOf = (file) => systems[file.length % 2];
/** What holds the main way through a feature, half of it on either phone, or what only phones can do. */
export const findForPhone = (files, system) =>
  files.filter((file) => isForPhones(file) || (phoneOf(file) === system && /^ *mainWay\(/m.test(read(file))));
export const runOnPhone = (files, system) => {
  console.log(`On ${system}: ${files.map((file) => file.split('.')[0]).join(', ')}`);
  process.env.PHONE = system;
  run(files, '--test-only');
};
