import type { IncomingHttpHeaders } from 'node:http';
import type { Account, Tokens } from './accounts';
import type { Business } from './business';
import type { Pushes } from './pushes';
import type { Send } from './types';

/** One request as a handler sees it. */
export type Call<Body = any> = {
  business: Business;
  tokens: Tokens;
  /** Who asks; the server has checked the token. */
  account: Account;
  body: Body;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  send: Send;
  /** Sends a push to the phones of these users. A change from one phone spares it: its "authorization" comes last. */
  push: Pushes['send'];
};

export type Handler = (call: Call) => unknown;

/** Path on the API host, without its version, to the handler that answers it. Slashes at its ends and its letter case don't count. */
export type Api = Record<string, Handler | { open: true; handle: (call: Omit<Call, 'account'>) => unknown }>;

/** Answers with an error, as the business's server words it. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly code?: number,
  ) {
    super(message);
  }
}

/** An answer that isn't JSON: a picture, a page, a file. */
export class Download {
  constructor(
    readonly type: string,
    readonly content: Buffer | string,
  ) {}
}
