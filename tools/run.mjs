/**
 * Runs `npm start`, `npm test`, `npm run dev`, `bench`, `check` and `release` on any computer with Node and npm. Each command
 * first installs what is missing. This file only uses Node itself, because it runs before any package is installed.
 */
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { createServer } from 'node:net';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';

const oldest = JSON.parse(readFileSync(new URL('../package.json', import.meta.url), 'utf8')).engines.node.slice(2);
const { node } = process.versions;
if (node.localeCompare(oldest, undefined, { numeric: true }) < 0) {
  console.error(`This needs Node ${oldest} or later. Yours is ${node}.`);
  process.exit(1);
}
// Import this only now, because older versions of Node couldn't parse the file.
const { findForPhone, findJourneys, runJourneys, runOnPhone, systems } = await import('./journeys.mjs');

const root = path.resolve(import.meta.dirname, '..');
const [command, ...rest] = process.argv.slice(2);
const inRoot = { cwd: root, stdio: 'inherit' };

const run = (program, args, options = {}) => {
  const env = { ...process.env, ...options.env };
  const { status, error, stdout } = spawnSync(program, args, { ...inRoot, ...options, env });
  if (status === 0) return;
  // The captured output contains the reason.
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

/**
 * Finds the browser for the end-to-end tests: the one that CHROMIUM names, an installed one, or a new one from Debian's
 * packages. Prefers the version without a window, which needs a quarter less processor time.
 */
function findBrowser() {
  const find = () =>
    process.env.CHROMIUM ||
    ['chromium-headless-shell', 'chromium', 'google-chrome', 'chromium-browser'].map(onPath).find(Boolean) ||
    // The browsers' location on a Mac.
    ['Google Chrome', 'Chromium'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`).find(existsSync);
  if (!find() && onPath('apt-get')) {
    console.log('Installing Chromium …');
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
    // Ignores errors, because Ubuntu has no such package. The message below explains what to do.
    const apt = (...args) => {
      const [program, ...all] = [...asRoot, 'apt-get', ...args];
      spawnSync(program, all, { ...inRoot, env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
    };
    apt('update', '-qq');
    apt('install', '-y', '-qq', '--no-install-recommends', 'chromium-headless-shell');
  }
  const found = find();
  if (!found) {
    console.error('The journeys need Chromium: install it, or name it in CHROMIUM.');
    process.exit(1);
  }
  process.env.CHROMIUM = found;
}

const findUnitTests = () =>
  spawnSync('npx', ['--no-install', 'jest', '--listTests', ...rest], { cwd: root, encoding: 'utf8' }).stdout.trim();

const configs = ['app.config.ts', 'babel.config.js', 'metro.config.js'];
const sources = ['app', 'index.ts', ...configs, 'tools/metro', 'package-lock.json'];
/** True if the last file of a build is newer than all its sources. */
const isBuilt = (last, names) => {
  const built = changed(path.join(root, last));
  const isOlder = (source) => built > changed(source) && (!statSync(source).isDirectory() || built > newest(source));
  return built && names.map((name) => path.join(root, name)).every(isOlder);
};

/** Builds the app for browsers, connected to the sandbox. */
function buildForSandbox() {
  if (isBuilt('dist/index.html', sources)) return;
  console.log('Building the app, which takes about a minute …');
  run('npx', ['--no-install', 'expo', 'export', '--platform', 'web', '--output-dir', 'dist'], {
    env: { EXPO_PUBLIC_SANDBOX: '1' },
    // Hides the output, which lists every picture.
    stdio: ['inherit', 'pipe', 'inherit'],
    maxBuffer: Number.POSITIVE_INFINITY,
  });
}

/** Builds the app for a phone's operating system. */
function buildForPhone(system) {
  const last = `dist-native/${system}/absent.json`;
  if (isBuilt(last, [...sources, 'phone/app.ts'])) return last;
  console.log(`Building the app for ${system}, which takes some minutes …`);
  npx('tsx', 'phone/app.ts', system);
  return last;
}
/** Builds the page with the simulated phone. */
function putIntoPhone(system) {
  const app = buildForPhone(system);
  if (!isBuilt(`dist-${system}/index.html`, ['phone', app])) npx('tsx', 'phone/build.ts', system);
}

/** Starts a program from a package, and stops it together with this process. `npx` would leave it running. */
const keepRunning = ([name, ...args], { env, onExit = (code) => process.exit(code ?? 0), ...options } = {}) => {
  const program = path.join(root, 'node_modules/.bin', name);
  const child = spawn(process.execPath, [program, ...args], {
    ...inRoot,
    ...options,
    env: { ...process.env, ...env },
  });
  child.on('exit', onExit);
  process.on('exit', () => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());
};

const findFreePort = () =>
  new Promise((resolve) => {
    const server = createServer().listen(0, () => {
      const { port } = server.address();
      server.close(() => resolve(port));
    });
  });

const commands = {
  start() {
    buildForSandbox();
    keepRunning(['tsx', 'sandbox/main.ts', ...rest]);
  },
  /** Like `start`, but shows every change as soon as its file is saved. */
  async dev() {
    const port = await findFreePort();
    const builder = `http://localhost:${port}`;
    console.log('Building the app, the first time for a minute or two …');
    keepRunning(['expo', 'start', '--localhost', '--port', `${port}`], {
      env: { EXPO_PUBLIC_SANDBOX: '1' },
      // Hides the output, which repeats the messages in the browser's console.
      stdio: 'ignore',
    });
    const ask = (address) => fetch(address).then((answer) => answer.text());
    let page;
    while (!page) page = await ask(builder).catch(() => wait(200));
    const code = await ask(builder + /src="(\/index\.ts\.bundle[^"]*)"/.exec(page)[1].replaceAll('&amp;', '&'));
    // The page also shows this error, and continues after it is fixed.
    if (code.startsWith('{')) console.error(`\n${JSON.parse(code).message}`);
    const lastSaved = () => Math.max(...['app', 'sandbox'].map((folder) => newest(path.join(root, folder))));
    const startSandbox = () =>
      keepRunning(['tsx', 'sandbox/main.ts', '--app', builder, ...rest], {
        // The sandbox uses some of the app's code, so an error in that code stops it, too.
        async onExit() {
          console.log('The sandbox has ended. It starts again as soon as a file is saved.');
          for (const before = lastSaved(); lastSaved() === before; ) await wait(1000);
          startSandbox();
        },
      });
    startSandbox();
  },
  test() {
    // `npm test -- calendar` only runs the tests of the calendar.
    const names = rest.filter((word) => !word.startsWith('-')).map((word) => path.basename(word));
    const chosen = findJourneys(names);
    if (names.length && !chosen.length && !findUnitTests()) {
      console.error(`No test is called ${names.join(' ')}, or about it.`);
      process.exit(1);
    }
    findBrowser();
    const { PHONE } = process.env;
    if (PHONE) {
      putIntoPhone(PHONE);
      return runJourneys(chosen);
    }
    // Always tests the app's lists, too, because a feature that is missing there still passes its own tests.
    npx('jest', ...(names.length ? ['root/lists.test'] : []), ...rest);
    if (names.length) console.log(`Journeys: ${chosen.map((file) => file.split('.')[0]).join(', ') || 'none'}`);
    if (!chosen.length) return;
    buildForSandbox();
    runJourneys(chosen);
    for (const system of systems) {
      const some = findForPhone(chosen, system);
      if (!some.length) continue;
      putIntoPhone(system);
      runOnPhone(some, system);
    }
  },
  /** Builds a simulated phone. `npm start` runs this when a user opens the phone's address. */
  phone() {
    putIntoPhone(...rest);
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
    for (const system of systems) buildForPhone(system);
    npx('tsx', 'tools/check/nativeCalls/main.ts');
    npx('tsx', 'tools/check/exampleRelease.ts');
  },
  release() {
    npx('tsx', 'tools/release/main.ts', ...rest);
  },
};

// The command `phone` is started by a running sandbox, which is using the installed packages.
if (command !== 'phone') installPackages();
commands[command]();
