/**
 * `npm start`, `npm test`, `npm run bench`, `check` and `release` on any machine with Node and npm: each first installs
 * what is missing. It uses nothing but Node itself, since it runs before anything is installed.
 */
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';

const root = path.resolve(import.meta.dirname, '..');
const [command, ...rest] = process.argv.slice(2);
const inRoot = { cwd: root, stdio: 'inherit' };

const run = (program, args, options = {}) => {
  const env = { ...process.env, ...options.env };
  const { status, error, stdout } = spawnSync(program, args, { ...inRoot, ...options, env });
  if (status === 0) return;
  // What was kept back says why.
  if (stdout) process.stdout.write(stdout);
  if (error) console.error(error.message);
  process.exit(status ?? 1);
};
const npx = (...args) => run('npx', ['--no-install', ...args]);

const changed = (file) => (existsSync(file) ? statSync(file).mtimeMs : 0);
const newest = (folder) =>
  Math.max(0, ...readdirSync(folder, { recursive: true }).map((file) => changed(path.join(folder, file))));

function installPackages() {
  const installed = changed(path.join(root, 'node_modules/.package-lock.json'));
  if (installed && installed >= changed(path.join(root, 'package-lock.json'))) return;
  console.log('Installing packages …');
  run('npm', ['ci', '--no-audit', '--no-fund']);
}

const onPath = (name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim();

/** The browser that the journeys drive: CHROMIUM names it, or it is found, or it comes from Debian's packages. */
function findBrowser() {
  const find = () =>
    process.env.CHROMIUM || ['chromium', 'google-chrome', 'chromium-browser'].map(onPath).find(Boolean);
  if (!find() && onPath('apt-get')) {
    console.log('Installing Chromium …');
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
    const apt = (...args) => {
      const [program, ...all] = [...asRoot, 'apt-get', ...args];
      run(program, all, { env: { DEBIAN_FRONTEND: 'noninteractive' } });
    };
    apt('update', '-qq');
    apt('install', '-y', '-qq', '--no-install-recommends', 'chromium');
  }
  const found = find();
  if (!found) throw new Error('The journeys need Chromium: install it, or name it in CHROMIUM.');
  process.env.CHROMIUM = found;
}

/** The app for the browser, made to reach the sandbox. */
function buildForSandbox() {
  const built = changed(path.join(root, 'dist/index.html'));
  const sources = ['app', 'index.ts', 'app.config.ts', 'metro.config.js', 'package-lock.json'].map((name) =>
    path.join(root, name),
  );
  if (
    built &&
    sources.every((source) => built > changed(source) && (!statSync(source).isDirectory() || built > newest(source)))
  )
    return;
  console.log('Building the app …');
  run('npx', ['--no-install', 'expo', 'export', '--platform', 'web', '--output-dir', 'dist'], {
    env: { EXPO_PUBLIC_SANDBOX: '1' },
    // An export lists every picture.
    stdio: ['inherit', 'pipe', 'inherit'],
    maxBuffer: Number.POSITIVE_INFINITY,
  });
}

const failures = path.join(root, 'test-results/failures.txt');

/** Runs files of journeys, and gives the journeys that failed. */
const travel = (files, ...options) => {
  mkdirSync(path.dirname(failures), { recursive: true });
  const report = (reporter, destination) => [
    `--test-reporter=${reporter}`,
    `--test-reporter-destination=${destination}`,
  ];
  const reports = [
    ...report(process.stdout.isTTY ? 'spec' : 'tap', 'stdout'),
    ...report('./tools/failedTests.mjs', failures),
  ];
  const all = ['--import', 'tsx', '--test', '--test-timeout=600000', ...reports, ...options, ...files];
  const { status } = spawnSync('node', all, inRoot);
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
const tryAgain = (failed) => {
  if (failed.length > SECOND_TRIES) process.exit(1);
  console.log('\nTrying again what failed …');
  const isFine = ({ file, name }) => {
    const only = name === file ? [] : [`--test-name-pattern=^${name.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&')}$`];
    return travel([file], ...only).length === 0;
  };
  const lasting = failed.filter((one) => !isFine(one));
  const list = (all) => all.map(({ name }) => `  ${name}`).join('\n') || '  none';
  console.log(`\nPassed only at their second try:\n${list(failed.filter((one) => !lasting.includes(one)))}`);
  if (!lasting.length) return;
  console.log(`\nFailed twice:\n${list(lasting)}`);
  process.exit(1);
};

const commands = {
  start() {
    buildForSandbox();
    const child = spawn('npx', ['--no-install', 'tsx', 'sandbox/main.ts', ...rest], inRoot);
    child.on('exit', (code) => process.exit(code ?? 0));
    for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  },
  test() {
    findBrowser();
    npx('jest', '--passWithNoTests', ...rest);
    const chosen = journeys();
    if (!chosen.length) return;
    buildForSandbox();
    const atOnce = `--test-concurrency=${Math.max(2, Math.floor(availableParallelism() / 2))}`;
    const failed = travel(chosen, atOnce);
    if (failed.length) tryAgain(failed);
  },
  bench() {
    findBrowser();
    buildForSandbox();
    npx('tsx', 'tools/bench/bench.ts', ...rest);
  },
  check() {
    run('npm', ['run', '-s', 'types']);
    npx('biome', 'ci', '--colors=off', '.');
    npx('tsx', 'tools/pictures/draw.ts', '--check');
    npx('tsx', 'tools/check/phones.ts');
    npx('tsx', 'tools/check/exampleRelease.ts');
  },
  release() {
    npx('tsx', 'tools/release/main.ts', ...rest);
  },
};

/** All of them, or with `npm test -- calendar` those that are called so. */
const journeys = () => {
  const names = rest.filter((word) => !word.startsWith('-')).map((word) => path.basename(word).split('.')[0]);
  return readdirSync(path.join(root, 'e2e'))
    .filter((file) => file.endsWith('.test.ts') && (!names.length || names.some((name) => file.includes(name))))
    .map((file) => `e2e/${file}`);
};

installPackages();
commands[command]();
