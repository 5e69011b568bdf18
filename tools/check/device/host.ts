import type { Buffer } from 'node:buffer';
import type crypto from 'node:crypto';
import type fs from 'node:fs';

export type Answer = { status: number; headers: Record<string, string>; body: Buffer };
export type Asked = { method?: string; headers?: Record<string, string>; body?: string };

/** What a phone keeps when the app ends. */
export type Kept = { texts: Map<string, string>; secrets: Map<string, string> };

/** What the process that runs a phone lends it: no other global of Node's or a browser's is there. */
export type Host = {
  os: 'android' | 'ios';
  /** The native modules that this system's build lacks. */
  absent: readonly string[];
  kept: Kept;
  /** The app's own folder. An iPhone gives it another name with each update. */
  folder: string;
  /** The folder of what is installed with the app. */
  installed: string;
  files: typeof fs;
  crypto: typeof crypto;
  toBytes: (text: string, encoding: 'base64' | 'hex' | 'utf8') => Uint8Array;
  toText: (bytes: Uint8Array, encoding: 'base64' | 'hex' | 'utf8') => string;
  join: (...parts: Uint8Array[]) => Uint8Array;

  now: () => number;
  setTimeout: (run: () => void, delay?: number) => unknown;
  setInterval: (run: () => void, delay?: number) => unknown;
  clearTimeout: (timer: any) => void;

  fetch: (url: string, asked: Asked) => Promise<Answer>;
  connect: (
    url: string,
    tell: (event: string, value: object) => void,
  ) => { send: (text: string) => void; close: () => void };

  /** Is told of every error. */
  fail: (fault: unknown) => void;
  /** Is told whenever something new stands on the screen. */
  drawn: () => void;
};

export const { host } = globalThis as unknown as { host: Host };
export const isIOS = host.os === 'ios';
