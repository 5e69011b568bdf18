import crypto from 'node:crypto';
import fs, { mkdirSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import vm from 'node:vm';
import ts from 'typescript';
import { WebSocket } from 'ws';
import type { Action } from '@/core/store/action';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { readAbsent } from '../../phone/app';
import type { SandboxServer } from '../../sandbox/server';
import type { Host, Kept } from './device/host';

/** What the bundles know as the sandbox's address: its port is only known once it runs. */
export const SANDBOX = 'http://sandbox';
/** Milliseconds until something that should be on the screen counts as missing. */
const PATIENCE = 30_000;

type Hands = typeof import('./device/hands');

/**
 * Evaluates the device's files in the world of a phone's scripts: what they hand to the app must be made of that world's own
 * classes.
 */
const loadDevice = (world: vm.Context) => {
  const loaded = new Map<string, { exports: any }>();
  const load = (name: string) => {
    const known = loaded.get(name);
    if (known) return known.exports;
    const module = { exports: {} };
    loaded.set(name, module);
    const filename = path.join(__dirname, 'device', `${name}.ts`);
    const { outputText } = ts.transpileModule(readFileSync(filename, 'utf8'), {
      compilerOptions: { module: ts.ModuleKind.CommonJS, target: ts.ScriptTarget.ES2022 },
    });
    const run = vm.compileFunction(outputText, ['module', 'exports', 'require'], { parsingContext: world, filename });
    run(module, module.exports, (file: string) => load(path.basename(file)));
    return module.exports;
  };
  return load('hands') as Hands;
};

/** Runs a phone's bundle without a phone, start after start. What the app keeps is there at the next one. */
export class Phone {
  /** What went wrong so far. */
  faults: string[] = [];
  hands!: Hands;
  private world!: vm.Context;
  private kept: Kept = { texts: new Map(), secrets: new Map() };
  private folder = mkdtempSync(path.join(tmpdir(), 'phone-'));
  /** Ends all that the app has under way. */
  private ends: (() => void)[] = [];
  /** A path whose next answer gets lost on its way to the phone. */
  loses?: string;
  private requests = 0;
  private changed = 0;

  constructor(
    readonly os: 'android' | 'ios',
    private bundle: vm.Script,
    private sandbox: SandboxServer,
  ) {
    process.on('uncaughtException', this.fail).on('unhandledRejection', this.fail);
  }

  // The errors of another world are no `Error` of this one.
  private fail = (fault: unknown) => void this.faults.push((fault as Error)?.stack ?? String(fault));

  private makeHost(): Host {
    let isRunning = true;
    this.ends.push(() => {
      isRunning = false;
    });
    /** What comes after the app's end finds nobody. */
    const alive =
      <Values extends unknown[]>(run: (...values: Values) => void) =>
      (...values: Values) => {
        if (isRunning) run(...values);
      };
    const keep = <Timer extends NodeJS.Timeout>(timer: Timer) => {
      this.ends.push(() => clearTimeout(timer));
      return timer;
    };
    return {
      os: this.os,
      absent: readAbsent(this.os).map(({ name }) => name),
      kept: this.kept,
      folder: this.folder,
      installed: path.resolve(__dirname, '../../app/assets/animations'),
      files: fs,
      crypto,
      toBytes: (text, encoding) => Buffer.from(text, encoding),
      toText: (bytes, encoding) => Buffer.from(bytes).toString(encoding),
      join: (...parts) => Buffer.concat(parts),
      now: () => performance.now(),
      setTimeout: (run, delay) => keep(setTimeout(alive(run), delay)),
      setInterval: (run, delay) => keep(setInterval(alive(run), delay)),
      clearTimeout,
      fetch: async (url, asked) => {
        this.requests += 1;
        try {
          const answer = await fetch(url.replace(SANDBOX, this.sandbox.url), asked);
          const body = Buffer.from(await answer.arrayBuffer());
          if (this.loses && url.endsWith(this.loses)) {
            this.loses = undefined;
            throw new Error('The connection is gone');
          }
          return { status: answer.status, headers: Object.fromEntries(answer.headers), body };
        } finally {
          this.requests -= 1;
        }
      },
      connect: (url, tell) => {
        const socket = new WebSocket(url.replace(/^wss?:\/\/sandbox/, this.sandbox.url.replace('http', 'ws')));
        const say = alive(tell);
        socket.on('open', () => say('websocketOpen', { protocol: '' }));
        socket.on('message', (data) => say('websocketMessage', { type: 'text', data: String(data) }));
        socket.on('close', (code) => say('websocketClosed', { code, reason: '' }));
        socket.on('error', ({ message }) => say('websocketFailed', { message }));
        this.ends.push(() => socket.terminate());
        return { send: (text) => socket.send(text), close: () => socket.close() };
      },
      fail: this.fail,
      drawn: () => {
        this.changed = performance.now();
      },
    };
  }

  /** Starts the app, as a demo account if the page's address would ask for one: `?enter=trainer`. */
  start(asks = '') {
    this.end();
    this.world = vm.createContext({ host: this.makeHost() });
    this.hands = loadDevice(this.world);
    if (asks) this.hands.ask(asks);
    this.bundle.runInContext(this.world);
    this.hands.open();
  }

  /** The system ends the app, without a word. */
  private end() {
    for (const end of this.ends.splice(0)) end();
  }

  /** The app ends for its next version, and starts again. An iPhone gives it another folder then. */
  update() {
    if (this.os === 'ios') {
      const folder = `${this.folder}-`;
      renameSync(this.folder, folder);
      this.folder = folder;
    }
    this.start();
  }

  /** The photos that the app has taken. */
  get photos() {
    const folder = path.join(this.folder, 'documents/user/taken');
    return {
      add: (name: string) => {
        mkdirSync(folder, { recursive: true });
        writeFileSync(path.join(folder, name), 'photo');
      },
      names: () => readdirSync(folder),
    };
  }

  /** Android ends the app's activity, lets the scripts live, and begins another one. */
  async endActivity() {
    this.hands.endActivity();
    await this.rest();
    this.hands.beginActivity();
  }

  /** Does what no control does, or none that a check is about. */
  dispatch(action: Action) {
    vm.runInContext(`quillmoorStore.dispatch(${JSON.stringify(action)})`, this.world);
  }

  /** Hints lie over what they explain. */
  readHints(user: number) {
    for (const name of Object.values(guides)) this.dispatch(guideUpdate(user, name));
  }

  async until(isSo: () => unknown, what: string) {
    for (const end = Date.now() + PATIENCE; !isSo(); await wait(50)) {
      if (this.faults.length) throw new Error(`Waiting for ${what}`);
      if (Date.now() > end) throw new Error(`${what} never came, but ${this.hands.texts().join(' | ')}`);
    }
  }
  sees(text: string) {
    return this.until(() => this.hands.sees(text), `"${text}"`);
  }
  async press(text: string) {
    await this.sees(text);
    // No finger is quicker than the screen.
    await this.rest();
    this.hands.press(text);
  }
  /** Letter by letter, as fingers do. */
  async type(label: string, text: string) {
    await this.sees(label);
    for (let length = 1; length <= text.length; length += 1) {
      this.hands.type(label, text.slice(0, length));
      await wait(10);
    }
  }

  /** Until nothing is asked and drawn any more. */
  async rest(quiet = 100, longest = 2000) {
    const end = performance.now() + longest;
    this.changed = performance.now();
    do await wait(20);
    while ((this.requests || performance.now() - this.changed < quiet) && performance.now() < end);
  }

  close() {
    this.end();
    process.off('uncaughtException', this.fail).off('unhandledRejection', this.fail);
    rmSync(this.folder, { recursive: true });
  }
}
