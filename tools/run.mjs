/**
 * `npm start`, `npm test`, `npm run dev`, `bench`, `check` and `release` on any machine with Node and npm: each first
 * installs what is missing. It uses nothing but Node itself, since it runs before anything is installed.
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
// Older ones couldn't read it.
const { findForPhone, findJourneys, runJourneys, runOnPhone, systems } = await import('./journeys.mjs');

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

/**
 * The browser that the journeys drive: CHROMIUM names it, or it is found, or it comes from Debian's packages. The one
 * without a window does the same with a quarter less work.
 */
function findBrowser() {
  const find = () =>
    process.env.CHROMIUM ||
    ['chromium-headless-shell', 'chromium', 'google-chrome', 'chromium-browser'].map(onPath).find(Boolean) ||
    // A Mac has its programs elsewhere.
    ['Google Chrome', 'Chromium'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`).find(existsSync);
  if (!find() && onPath('apt-get')) {
    console.log('Installing Chromium …');
    const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
    // Ubuntu's has none. What helps there is said below.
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
/** A build's last file is newer than all that the build is made of. */
const isBuilt = (last, names) => {
  const built = changed(path.join(root, last));
  const isOlder = (source) => built > changed(source) && (!statSync(source).isDirectory() || built > newest(source));
  return built && names.map((name) => path.join(root, name)).every(isOlder);
};

/** The app for the browser, made to reach the sandbox. */
function buildForSandbox() {
  if (isBuilt('dist/index.html', sources)) return;
  console.log('Building the app, which takes about a minute …');
  run('npx', ['--no-install', 'expo', 'export', '--platform', 'web', '--output-dir', 'dist'], {
    env: { EXPO_PUBLIC_SANDBOX: '1' },
    // An export lists every picture.
    stdio: ['inherit', 'pipe', 'inherit'],
    maxBuffer: Number.POSITIVE_INFINITY,
  });
}

/** The app as a phone has it. */
function buildForPhone(system) {
  const last = `dist-native/${system}/absent.json`;
  if (isBuilt(last, [...sources, 'phone/app.ts'])) return last;
  console.log(`Building the app for ${system}, which takes some minutes …`);
  npx('tsx', 'phone/app.ts', system);
  return last;
}
/** A page with a phone, on which the app runs. */
function putIntoPhone(system) {
  const app = buildForPhone(system);
  if (!isBuilt(`dist-${system}/index.html`, ['phone', app])) npx('tsx', 'phone/build.ts', system);
}

/** A package's program that runs until it or this one is ended. npx would leave it behind. */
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
  /** The same, with every change on screen as soon as its file is saved. */
  async dev() {
    const port = await findFreePort();
    const builder = `http://localhost:${port}`;
    console.log('Building the app, the first time for a minute or two …');
    keepRunning(['expo', 'start', '--localhost', '--port', `${port}`], {
      env: { EXPO_PUBLIC_SANDBOX: '1' },
      // It repeats the page's console.
      stdio: 'ignore',
    });
    const ask = (address) => fetch(address).then((answer) => answer.text());
    let page;
    while (!page) page = await ask(builder).catch(() => wait(200));
    const code = await ask(builder + /src="(\/index\.ts\.bundle[^"]*)"/.exec(page)[1].replaceAll('&amp;', '&'));
    // The page tells it, too, and goes on once it's mended.
    if (code.startsWith('{')) console.error(`\n${JSON.parse(code).message}`);
    const lastSaved = () => Math.max(...['app', 'sandbox'].map((folder) => newest(path.join(root, folder))));
    const startSandbox = () =>
      keepRunning(['tsx', 'sandbox/main.ts', '--app', builder, ...rest], {
        // It runs some of the app's own code, and may find the same mistakes.
        async onExit() {
          console.log('The sandbox has ended. It starts again as soon as a file is saved.');
          for (const before = lastSaved(); lastSaved() === before; ) await wait(1000);
          startSandbox();
        },
      });
    startSandbox();
  },
  test() {
    // With `npm test -- calendar` only the calendar's.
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
    // What isn't in the app's lists passes its own tests all the same.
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
  /** What `npm start` asks for when somebody opens a phone's address. */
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

// Whoever opens a phone has a sandbox that runs on these packages.
if (command !== 'phone') installPackages();
commands[command]();
