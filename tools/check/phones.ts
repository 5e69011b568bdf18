import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import vm from 'node:vm';
import { Worker } from 'node:worker_threads';
import { startSandbox } from '../../sandbox/server';
import { runIn } from '../runIn';

const root = path.resolve(__dirname, '../..');
const built = path.join(root, 'dist-native');
/** What the bundles know as the sandbox's address: its port is only known once it runs. */
const SANDBOX = 'http://sandbox';
const PATIENCE = 20_000;
const device = readFileSync(path.join(__dirname, 'device.js'), 'utf8');

/** The first screen, and a client's home with its tabs. */
const visits = [
  { asks: '', text: 'SIGN IN' },
  { asks: '?enter=fullClient', text: 'Calendar' },
];

/** An app that draws itself over and over lets nothing else run here, not even the end of this process. */
const endIfStuck = () => {
  const end = "require('node:fs').writeSync(2, 'The app never came to rest\\n'); process.kill(process.pid, 'SIGKILL')";
  new Worker(`setTimeout(() => { ${end} }, ${5 * PATIENCE})`, { eval: true });
};

type Phone = { os: string; bundle: string; sandbox: string; asks: string };

/** Starts a phone's bundle without a phone, and gives what goes wrong until the text stands on its screen. */
const findFaults = async ({ os, bundle, sandbox, asks }: Phone, text: string) => {
  const faults: string[] = [];
  // The errors of another world are no `Error` of this one.
  const fail = (fault: unknown) => faults.push((fault as Error)?.stack ?? String(fault));
  const timers: NodeJS.Timeout[] = [];
  const keep = (timer: NodeJS.Timeout) => {
    timers.push(timer);
    return timer;
  };
  const host = {
    os,
    fail,
    now: () => performance.now(),
    setTimeout: (run: () => void, delay: number) => keep(setTimeout(run, delay)),
    setInterval: (run: () => void, delay: number) => keep(setInterval(run, delay)),
    clearTimeout,
    fetch: async (url: string, options: RequestInit) => {
      const answer = await fetch(url.replace(SANDBOX, sandbox), options);
      return { status: answer.status, headers: Object.fromEntries(answer.headers), text: await answer.text() };
    },
  };
  const phone = vm.createContext({ host });
  const run = (code: string) => vm.runInContext(code, phone);

  process.on('uncaughtException', fail).on('unhandledRejection', fail);
  try {
    run(device);
    if (asks) run(`device.ask(${JSON.stringify(asks)})`);
    run(readFileSync(bundle, 'utf8'));
    run('device.start()');
    const end = Date.now() + PATIENCE;
    while (!faults.length && !run('device.texts()').includes(text)) {
      if (Date.now() > end) fail(`"${text}" never stood on the screen, but ${run('device.texts().join()')}`);
      await wait(100);
    }
    // What is drawn may still fail to come alive.
    await wait(500);
  } catch (error) {
    fail(error);
  }
  for (const timer of timers) clearTimeout(timer);
  process.off('uncaughtException', fail).off('unhandledRejection', fail);
  return faults;
};

/** Builds the app for both phones, and starts it on each. */
const check = async () => {
  const targets = ['--platform', 'android', '--platform', 'ios', '--no-bytecode', '--no-minify'];
  runIn(root, ['expo', 'export', ...targets, '--output-dir', built], { EXPO_PUBLIC_SANDBOX: SANDBOX });
  const sandbox = await startSandbox({ app: built });
  endIfStuck();
  for (const os of ['android', 'ios']) {
    const scripts = path.join(built, '_expo/static/js', os);
    const bundle = path.join(scripts, readdirSync(scripts)[0]);
    for (const { asks, text } of visits) {
      const faults = await findFaults({ os, bundle, sandbox: sandbox.url, asks }, text);
      console.log(`${os}${asks}: ${faults.length ? faults.join('\n') : text}`);
      if (faults.length) process.exitCode = 1;
    }
  }
};

// What the app still waits for must not hold this up.
check().then(() => process.exit());
