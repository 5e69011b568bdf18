/** Selects the end-to-end tests for `npm test` and runs several at once. Like `run.mjs`, it only needs Node itself. */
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
/** The possible subjects of a test: the features in each area, and the folders of the lower layers. */
const subjects = [...features, ...['common', 'core', 'platform', 'ui'].flatMap(foldersIn)];
const isIn = (name) => (subject) => subject.split('/').includes(name);

/**
 * Finds the subjects of a test file: the feature in the file's name (`goalsTab` tests `goals`), and those in its first line,
 * which can also name a whole area: `// About: more, settings`.
 */
const findSubjects = (file) => {
  const calledAfter = features.filter((feature) => new RegExp(`^${path.basename(feature)}(?![a-z])`).test(file));
  const named = /^\/\/ About: (.+)/.exec(read(file))?.[1].split(', ') ?? [];
  const unknown = named.filter((name) => !subjects.some(isIn(name)));
  if (unknown.length) throw new Error(`e2e/${file} is about ${unknown.join(' and ')}, which app/ doesn't have.`);
  if (!calledAfter.length && !named.length) throw new Error(`e2e/${file} has to begin with "// About: " and features.`);
  return [...calledAfter, ...named.flatMap((name) => subjects.filter(isIn(name)))];
};

/** Finds all test files, or those with one of these names or subjects. */
export const findJourneys = (names) => {
  const all = readdirSync(folder).filter((file) => file.endsWith('.test.ts'));
  const about = new Map(all.map((file) => [file, findSubjects(file)]));
  const isWanted = (file) => names.some((name) => file.includes(name) || about.get(file).some(isIn(name)));
  return names.length ? all.filter(isWanted) : all;
};

/** True if a file contains tests that only run on phones. */
const isForPhones = (file) => /^onPhone\(/m.test(read(file));

/**
 * How many processes run at the same time. Tests often wait, so this many keep the processor busy without slowing each other
 * down.
 */
const atOnce = Math.max(2, Math.floor(availableParallelism() * 0.9));

/** With more tests, a process would exceed its time limit. */
const MOST_JOURNEYS = 15;

/** The assumed number of tests that a loop creates. */
const OF_ONE = 5;
/**
 * Estimates the number of tests in a file. Tests that only run on phones take so long that each counts as much as a whole
 * process.
 */
const countJourneys = (file, isShort) => {
  const count = (pattern) => read(file).match(new RegExp(pattern, 'gm'))?.length ?? 0;
  const kinds = isShort ? 'mainWay' : '(test|mainWay|inBrowser|beyondStandIn)';
  const forPhones = isShort ? count('^onPhone\\(') * MOST_JOURNEYS : 0;
  return count(`^${kinds}\\(`) + count(`^ +${kinds}\\(`) * OF_ONE + forPhones || 1;
};

/**
 * Groups the files for each process. Files in one process share the browser, the loaded modules and the drawn pictures. The
 * groups become smaller towards the end, so that all processes finish at about the same time.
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

/** Runs test files and returns the failed tests. */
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

/** If more tests than this fail, a busy machine isn't the reason. */
const SECOND_TRIES = 12;

/**
 * Runs failed tests once more without other tests beside them, because gestures can fail on a busy machine. Lists those that
 * then pass at the end of the output: most have a race condition.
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
  // Node's test runner needs a file for each group.
  const grouped = new Map(
    group(files, options.includes('--test-only')).map((some, index) => [
      path.join(groups, `${String(index).padStart(3, '0')}.ts`),
      some,
    ]),
  );
  // `today` must come first, because the sandbox's data depends on the selected date.
  for (const [name, some] of grouped)
    writeFileSync(
      name,
      ['today', ...some].map((file) => `import '../../e2e/${file.replace(/\.ts$/, '')}';\n`).join(''),
    );

  const failed = travel([...grouped.keys()], [...options, `--test-concurrency=${atOnce}`]).flatMap((one) => {
    // If a whole group failed, it's unknown which of its files was the reason, so run them all again.
    const some = one.name === one.file && grouped.get(one.file);
    return some ? some.map((file) => ({ file: `e2e/${file}`, name: `e2e/${file}` })) : one;
  });
  if (failed.length) tryAgain(failed, options);
};

/** Runs the tests in a browser, or on the simulated phone that the variable PHONE names. */
export const runJourneys = (files) => run(files);

export const systems = ['android', 'ios'];
/** Selects a phone by the file's name, so that a file keeps its phone when others are added. */
const phoneOf = (file) => systems[file.length % 2];
/**
 * Finds the files for a phone: those with tests that only run on phones, and half of those that test the main path through a
 * feature.
 */
export const findForPhone = (files, system) =>
  files.filter((file) => isForPhones(file) || (phoneOf(file) === system && /^ *mainWay\(/m.test(read(file))));
export const runOnPhone = (files, system) => {
  console.log(`On ${system}: ${files.map((file) => file.split('.')[0]).join(', ')}`);
  process.env.PHONE = system;
  run(files, '--test-only');
};
